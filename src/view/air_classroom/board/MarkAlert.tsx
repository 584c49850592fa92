/*
 * A pop-up of one sentence and one button, registered under its name so that other code can open
 * it through `showMarkAlert`.
 */
import { Image, StyleSheet, Text } from 'react-native';
import { AlertFrame } from '@/popup/alerts/AlertFrame';
import { defineAlert, type PopupProps } from '@/popup/define';
import { Button } from '@/ui/buttons/Button';
import { colors } from '@/ui/colors';
import { no_pen } from '@/ui/images/pen';

export const markAlertComponentName = 'MarkAlert';

/** Explains the mark on a member's chip. */
function MarkAlert({ hide }: PopupProps) {
  return (
    <AlertFrame hide={hide} style={styles.box}>
      <Text style={styles.text} accessibilityRole="header" aria-level={2}>
        带有 <Image source={no_pen} style={styles.mark} /> 标记的，表示当前学生未绑定“智能本”。
      </Text>
      <Button title="我知道了" enabled onPress={() => hide()} containStyle={styles.button} />
    </AlertFrame>
  );
}

export const showMarkAlert = defineAlert(markAlertComponentName, MarkAlert);

/**
 * The fixed box keeps 280 - 2 * 28 = 224 of its width for the sentence. The mark sits inside the
 * text and is moved down by a transform, which leaves the line height as it is.
 */
const styles = StyleSheet.create({
  box: { width: 280, height: 236, padding: 28, alignItems: 'center', justifyContent: 'space-evenly' },
  text: { fontSize: 16, lineHeight: 26, textAlign: 'center', color: colors.text },
  mark: { width: 18, height: 18, transform: [{ translateY: 3 }] },
  button: { width: 108, height: 37 },
});

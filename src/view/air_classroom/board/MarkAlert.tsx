import { Image, StyleSheet, Text, View } from 'react-native';
import { useBackKey } from '@/platform/input/backKey';
import { defineAlert, type PopupProps } from '@/popup/define';
import { Button } from '@/ui/buttons/Button';
import { colors } from '@/ui/colors';
import { no_pen } from '@/ui/images/pen';

export const markAlertComponentName = 'MarkAlert';

/** Explains the mark on a member's chip. */
function MarkAlert({ hide }: PopupProps) {
  useBackKey(() => {
    hide();
    return true;
  });
  return (
    <View style={styles.screen}>
      <View style={styles.box}>
        <Text style={styles.text}>
          带有 <Image source={no_pen} style={styles.mark} /> 标记的，表示当前学生未绑定“智能本”。
        </Text>
        <Button title="我知道了" enabled onPress={() => hide()} containStyle={styles.button} />
      </View>
    </View>
  );
}

export const showMarkAlert = defineAlert(markAlertComponentName, MarkAlert);

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  box: {
    ...{ width: 280, height: 236, padding: 28, borderRadius: 12, backgroundColor: colors.white },
    ...{ alignItems: 'center', justifyContent: 'space-evenly' },
  },
  text: { fontSize: 16, lineHeight: 26, textAlign: 'center', color: colors.text },
  mark: { width: 18, height: 18, transform: [{ translateY: 3 }] },
  button: { width: 108, height: 37 },
});

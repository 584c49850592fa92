/*
 * Frames the caller's content in a centred box, with an optional title above and the buttons
 * below. Whether `hide` is given decides if the user may leave without an answer: without it there
 * is no "取消", and the back key has no effect. The frame keeps no state, so checking the content
 * and closing after `submit` are up to the caller.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useBackKey } from '@/platform/backKey';
import { Button } from '@/ui/Button';
import { colors } from '@/ui/colors';
import { AlertTitle } from './AlertTitle';

interface DialogBoxProps {
  title?: string;
  /** Closes the dialog without an answer; none: it must be answered. */
  hide?: () => void;
  /** Where "取消" is more than that. */
  cancel?: () => void;
  /**
   * Concerns "确定" alone; "取消" can be pressed regardless.
   */
  enabled?: boolean;
  submit: () => void;
  children: ReactNode;
}

/** The frame of a centred popup that asks for more than yes or no. */
export function DialogBox({ title, hide, cancel = hide, enabled = true, submit, children }: DialogBoxProps) {
  // Calls `hide` even where `cancel` does something else. It returns true without `hide` too, so
  // that the key doesn't go on to another handler.
  useBackKey(() => {
    hide?.();
    return true;
  });
  return (
    <View style={styles.screen} pointerEvents="box-none">
      <View style={styles.box}>
        {!!title && <AlertTitle title={title} width={46} hide={hide} />}
        {children}
        <View style={styles.buttons}>
          {hide && (
            <Button title="取消" enabled onPress={cancel} containStyle={[styles.button, styles.cancel]} textStyle={styles.cancelText} />
          )}
          <Button title="确定" enabled={enabled} onPress={submit} containStyle={styles.button} textStyle={styles.text} />
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, padding: 24, alignItems: 'center', justifyContent: 'center' },
  box: { width: 310, maxHeight: '100%', borderRadius: 16, backgroundColor: colors.white },
  buttons: { padding: 16, flexDirection: 'row', gap: 14 },
  button: { flex: 1, height: 40, borderRadius: 6 },
  text: { fontSize: 16 },
  cancel: { backgroundColor: colors.white, borderWidth: 1, borderColor: colors.disabled },
  cancelText: { fontSize: 16, color: colors.primary },
});

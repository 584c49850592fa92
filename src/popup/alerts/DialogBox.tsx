import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useBackKey } from '@/platform/input/backKey';
import { colors } from '@/ui/colors';
import { AlertTitle } from './AlertTitle';
import { DialogButtons, type DialogButtonsProps } from './DialogButtons';

interface DialogBoxProps extends Omit<DialogButtonsProps, 'style' | 'cancel'> {
  title?: string;
  /** Closes the dialog without an answer; none: it must be answered. */
  hide?: () => void;
  /** Where "取消" is more than that; null: the cross will do. */
  cancel?: (() => void) | null;
  children: ReactNode;
}

/** The frame of a centred popup that asks for more than yes or no. */
export function DialogBox({ title, hide, cancel = hide, children, ...buttons }: DialogBoxProps) {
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
          <DialogButtons {...buttons} cancel={(hide && cancel) ?? undefined} style={styles.button} />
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
});

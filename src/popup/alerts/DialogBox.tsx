import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AlertFrame } from './AlertFrame';
import { AlertTitle } from './AlertTitle';
import { DialogButtons, type DialogButtonsProps } from './DialogButtons';

interface DialogBoxProps extends Omit<DialogButtonsProps, 'style' | 'cancel'> {
  title?: string;
  /** Closes the dialog without an answer, as the back key does; none: it must be answered. */
  hide?: () => void;
  /** Where "取消" is more than that; null: the cross will do. */
  cancel?: (() => void) | null;
  children: ReactNode;
}

/** The frame of a centred popup that asks for more than yes or no. */
export function DialogBox({ title, hide, cancel = hide, children, ...buttons }: DialogBoxProps) {
  return (
    <AlertFrame hide={hide} style={styles.box}>
      {!!title && <AlertTitle title={title} width={46} hide={hide} />}
      {children}
      <View style={styles.buttons}>
        <DialogButtons {...buttons} cancel={cancel ?? undefined} style={styles.button} />
      </View>
    </AlertFrame>
  );
}

const styles = StyleSheet.create({
  box: { width: 310 },
  buttons: { padding: 16, flexDirection: 'row', gap: 14 },
  button: { flex: 1, height: 40, borderRadius: 6 },
});

/*
 * Renders up to two buttons as a fragment, so the row, its gaps and its padding belong to the
 * parent. A button appears only if its callback is given.
 */
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import { Button } from '@/ui/buttons/Button';
import { colors } from '@/ui/colors';

export interface DialogButtonsProps {
  cancelTitle?: string;
  /** None: there is no way out but the answer. */
  cancel?: () => void;
  submitTitle?: string;
  submit?: () => void;
  /**
   * Holds back the submit button alone; cancelling stays possible while the answer is incomplete.
   */
  enabled?: boolean;
  /**
   * Goes to both buttons; the cancel button's own colours and border come after it and win.
   */
  style?: StyleProp<ViewStyle>;
}

/** The ways out of a centred popup. */
export const DialogButtons = ({
  cancelTitle = '取消',
  cancel,
  submitTitle = '确定',
  submit,
  enabled = true,
  style,
}: DialogButtonsProps) => (
  <>
    {cancel && (
      <Button
        title={cancelTitle}
        enabled
        onPress={cancel}
        containStyle={[style, styles.cancel]}
        textStyle={styles.cancelText}
      />
    )}
    {submit && (
      <Button title={submitTitle} enabled={enabled} onPress={submit} containStyle={style} textStyle={styles.text} />
    )}
  </>
);

const styles = StyleSheet.create({
  text: { fontSize: 16 },
  cancel: { backgroundColor: colors.white, borderWidth: 1, borderColor: colors.disabled },
  cancelText: { fontSize: 16, color: colors.primary },
});

/*
 * Shows the value, or the placeholder while it is empty, as a text to tap. It returns a fragment,
 * so text and cross become direct children of the row, where `flex: 1` gives the text the free
 * width.
 */
import { StyleSheet, Text } from 'react-native';
import { ClearButton } from '@/ui/buttons/ClearButton';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';

interface FormChoiceProps {
  value: string;
  placeholder: string;
  onPress: () => void;
  /**
   * Leave it out where a value can't be taken back.
   */
  clear?: () => void;
}

/** What stands in a `FormRow` whose value comes from a sheet or a keypad. */
export const FormChoice = ({ value, placeholder, onPress, clear }: FormChoiceProps) => (
  <>
    <TouchableWithoutFeedback onPress={onPress}>
      <Text style={[styles.value, !value && styles.placeholder]}>{value || placeholder}</Text>
    </TouchableWithoutFeedback>
    {clear && !!value && <ClearButton onPress={clear} />}
  </>
);

const styles = StyleSheet.create({
  value: { flex: 1, fontSize: 16, lineHeight: 24, paddingVertical: 12, color: colors.text },
  placeholder: { color: colors.placeholder },
});

import { StyleSheet, Text, type StyleProp, type ViewStyle } from 'react-native';
import { inputStudentNumb } from '@/popup/choosers/InputStudentNumb';
import { ClearButton } from '@/ui/buttons/ClearButton';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { FormRow } from '@/ui/rows/FormRow';

interface StudentNumberProps {
  value: string;
  onChange: (digits: string) => void;
  style?: StyleProp<ViewStyle>;
}

/** The two digits under which a student joins a class; they come from the keypad only. */
export const StudentNumber = ({ value, onChange, style }: StudentNumberProps) => (
  <FormRow label="学号" style={style}>
    <TouchableWithoutFeedback onPress={() => inputStudentNumb({ submit: onChange })}>
      <Text style={[styles.digits, !value && styles.placeholder]}>{value || '请输入学号后二位，如01'}</Text>
    </TouchableWithoutFeedback>
    {!!value && <ClearButton onPress={() => onChange('')} />}
  </FormRow>
);

const styles = StyleSheet.create({
  digits: { flex: 1, fontSize: 16, lineHeight: 54, color: colors.text },
  placeholder: { color: colors.placeholder },
});

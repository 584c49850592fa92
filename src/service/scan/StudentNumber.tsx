import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { inputStudentNumb } from '@/popup/InputStudentNumb';
import { ClearButton } from '@/ui/ClearButton';
import { colors } from '@/ui/colors';
import { TouchableWithoutFeedback } from '@/ui/touchables';

interface StudentNumberProps {
  value: string;
  onChange: (digits: string) => void;
  style?: StyleProp<ViewStyle>;
}

/** The two digits under which a student joins a class; they come from the keypad only. */
export const StudentNumber = ({ value, onChange, style }: StudentNumberProps) => (
  <TouchableWithoutFeedback onPress={() => inputStudentNumb({ submit: onChange })}>
    <View style={[styles.row, style]}>
      <Text style={styles.label}>学号</Text>
      <Text style={[styles.digits, !value && styles.placeholder]}>{value || '请输入学号后二位，如01'}</Text>
      {!!value && <ClearButton onPress={() => onChange('')} />}
    </View>
  </TouchableWithoutFeedback>
);

const styles = StyleSheet.create({
  row: { height: 56, flexDirection: 'row', alignItems: 'center', borderBottomWidth: 1, borderColor: colors.line },
  label: { width: 72, fontSize: 16, color: colors.text },
  digits: { flex: 1, fontSize: 16, color: colors.text },
  placeholder: { color: colors.placeholder },
});

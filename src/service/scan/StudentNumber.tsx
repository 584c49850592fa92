import type { StyleProp, ViewStyle } from 'react-native';
import { inputStudentNumb } from '@/popup/choosers/InputStudentNumb';
import { FormChoice } from '@/ui/inputs/FormChoice';
import { FormRow } from '@/ui/rows/FormRow';

interface StudentNumberProps {
  value: string;
  onChange: (digits: string) => void;
  style?: StyleProp<ViewStyle>;
}

/** The two digits under which a student joins a class; they come from the keypad only. */
export const StudentNumber = ({ value, onChange, style }: StudentNumberProps) => (
  <FormRow label="学号" style={style}>
    <FormChoice
      value={value}
      placeholder="请输入学号后二位，如01"
      onPress={() => inputStudentNumb({ submit: onChange })}
      clear={() => onChange('')}
    />
  </FormRow>
);

import { StyleSheet, View } from 'react-native';
import { defineSheet, type PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { Keypad } from '@/ui/inputs/Keypad';
import { Cells } from '@/ui/rows/Cells';
import { useTypedCode } from './useTypedCode';

export const inputStudentNumbComponentName = 'InputStudentNumb';

interface InputStudentNumbProps extends PopupProps {
  title?: string;
  /** How many digits make the number. */
  count?: number;
  /** Gets the digits as typed, once the sheet has closed. */
  submit: (digits: string) => void;
}

function InputStudentNumb({ title = '请输入学号', count = 2, submit, hideThen }: InputStudentNumbProps) {
  const { code, type, hide } = useTypedCode(count, submit, hideThen);
  return (
    <SheetFrame title={title} hide={() => hide()}>
      <View style={styles.cells}>
        <Cells text={code} count={count} />
      </View>
      <Keypad onPress={type} />
    </SheetFrame>
  );
}

/** Has the user type a short number, such as a student's, on a keypad of digits. */
export const inputStudentNumb = defineSheet(inputStudentNumbComponentName, InputStudentNumb);

const styles = StyleSheet.create({ cells: { paddingTop: 16, paddingBottom: 28 } });

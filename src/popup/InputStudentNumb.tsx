import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Cells } from '@/ui/Cells';
import { Keypad } from '@/ui/Keypad';
import { typeKey } from '@/ui/typeKey';
import { BottomSheet } from './BottomSheet';
import { openSheet } from './open';
import { SheetFrame } from './SheetFrame';

export const inputStudentNumbComponentName = 'InputStudentNumb';

/** For the eye to take in the last digit. */
const closeDelay = 300;

interface InputStudentNumbProps {
  title?: string;
  /** How many digits make the number. */
  count?: number;
  /** Gets the digits as typed, once the sheet has closed. */
  submit: (digits: string) => void;
}

export function InputStudentNumb({ title = '请输入学号', count = 2, submit }: InputStudentNumbProps) {
  const [digits, setDigits] = useState('');
  const closing = useRef<ReturnType<typeof setTimeout>>(undefined);
  const hide = (then?: () => void) => {
    clearTimeout(closing.current);
    BottomSheet.hide(inputStudentNumbComponentName, then);
  };
  const type = (key: string) => {
    const next = typeKey(digits, key, count);
    setDigits(next);
    clearTimeout(closing.current);
    if (next.length === count) closing.current = setTimeout(() => hide(() => submit(next)), closeDelay);
  };
  return (
    <SheetFrame title={title} hide={() => hide()}>
      <View style={styles.cells}>
        <Cells text={digits} count={count} />
      </View>
      <Keypad onPress={type} />
    </SheetFrame>
  );
}

/** Has the user type a short number, such as a student's, on a keypad of digits. */
export const inputStudentNumb = (props: InputStudentNumbProps) =>
  openSheet(inputStudentNumbComponentName, InputStudentNumb, props);

const styles = StyleSheet.create({ cells: { paddingTop: 16, paddingBottom: 28 } });

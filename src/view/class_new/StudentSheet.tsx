/*
 * Gives adding and changing a student one common form. The fields live in local state, seeded from
 * the props, and reach the caller through `submit` only after `confirm` has found a name and a
 * number. The number passes through `numberOf` on each edit, so a caller can reshape it while it
 * is typed. The popup closes once the promise of `submit` is fulfilled.
 */
import { useState } from 'react';
import { Keyboard, StyleSheet } from 'react-native';
import type { PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { Toast } from '@/popup/Toast';
import { AutoBlurContainer } from '@/ui/inputs/AutoBlurContainer';
import { FormInput } from '@/ui/inputs/FormInput';
import { column } from '@/ui/layout/column';
import { MobileInput } from '@/view/login/MobileInput';

interface StudentSheetProps extends PopupProps {
  title: string;
  name?: string;
  studentNum?: string;
  /** What the field for the number holds after a text was typed. */
  numberOf?: (text: string) => string;
  /** Asks for a parent's number, too. */
  withMobile?: boolean;
  /** Saves the texts; the sheet stays when that fails. */
  submit: (name: string, studentNum: string, mobile: string) => Promise<unknown>;
}

/** What a teacher fills in about a student. */
export function StudentSheet({ title, numberOf = String, withMobile, submit, hide, ...start }: StudentSheetProps) {
  // The props give starting values only: a changed `name` or `studentNum` doesn't overwrite what
  // stands in the fields of an open sheet.
  const [name, setName] = useState(start.name ?? '');
  const [studentNum, setStudentNum] = useState(start.studentNum ?? '');
  const [mobile, setMobile] = useState('');

  // The name is checked before the number, so with both empty only the name is asked for. The
  // mobile number isn't checked and goes out as an empty string when its field is empty or not
  // shown. `submit` must return a promise, since `hide` is chained to it.
  function confirm() {
    if (!name) return Toast.error('请输入真实姓名');
    if (!studentNum) return Toast.error('请输入学号');
    Keyboard.dismiss();
    return submit(name, studentNum, mobile).then(hide);
  }
  return (
    <SheetFrame title={title} hide={hide} confirm={{ onPress: confirm }}>
      <AutoBlurContainer style={styles.form}>
        <FormInput label="姓名" value={name} onChangeText={setName} placeholder="请输入真实姓名" maxLength={6} />
        <FormInput
          label="学号"
          value={studentNum}
          onChangeText={(text) => setStudentNum(numberOf(text))}
          placeholder="请输入学号"
          keyboardType="number-pad"
        />
        {withMobile && (
          <MobileInput
            label="手机号"
            value={mobile}
            onChangeText={setMobile}
            placeholder="请输入手机号"
            keyboardType="number-pad"
            autoComplete="off"
          />
        )}
      </AutoBlurContainer>
    </SheetFrame>
  );
}

const styles = StyleSheet.create({
  form: { ...column.form, paddingHorizontal: 24, paddingBottom: 12 },
});

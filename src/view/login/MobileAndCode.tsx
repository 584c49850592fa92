/*
 * Joins a number field and a row of code cells for forms that keep both values themselves. The
 * button beside the number requests a code, and the answer to that request drives the count and
 * the focus through two refs.
 */
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { regMobile } from '@/config/constants';
import { Toast } from '@/popup/Toast';
import { useCheckRegisterMobileMutation } from '@/service/login/smsCodes';
import { CodeCells, type CodeCellsHandle } from '@/ui/inputs/CodeCells';
import { FormRow } from '@/ui/rows/FormRow';
import { CountDownButton, type CountDownHandle } from './CountDownButton';
import { MobileInput } from './MobileInput';

interface MobileAndCodeProps {
  mobile: string;
  setMobile: (mobile: string) => void;
  code: string;
  setCode: (code: string) => void;
}

/** A number that has no account yet, and the code that proves it. */
export function MobileAndCode({ mobile, setMobile, code, setCode }: MobileAndCodeProps) {
  const countdown = useRef<CountDownHandle>(null);
  const cells = useRef<CodeCellsHandle>(null);

  // Doesn't answer true, so a press alone never starts the count; onSent does, once the request
  // reports it.
  function requestCode() {
    if (!regMobile.test(mobile)) return Toast.error('请输入正确的手机号');
    useCheckRegisterMobileMutation.start({
      mobile,
      // The cells take the focus here, so the user can type the code without another tap.
      onSent() {
        countdown.current?.start();
        cells.current?.focus();
      },
      // Brings the count back to 0, which makes the button usable at once.
      onDone: () => countdown.current?.clear(),
    });
  }

  return (
    <>
      <MobileInput
        label="手机号"
        allowFontScaling={false}
        value={mobile}
        onChangeText={setMobile}
        right={
          <CountDownButton ref={countdown} defaultCountdown={false} startTitle="获取验证码" onPress={requestCode} />
        }
      />
      <FormRow label="验证码" style={styles.code}>
        <View style={styles.cells}>
          <CodeCells ref={cells} value={code} onChange={setCode} />
        </View>
      </FormRow>
    </>
  );
}

const styles = StyleSheet.create({
  code: { minHeight: 72, borderBottomWidth: 0 },
  cells: { flex: 1 },
});

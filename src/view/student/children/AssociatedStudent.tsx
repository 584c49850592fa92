/*
 * Asks for a mobile number and the code sent to it, then looks up the students behind that number.
 * The order is fixed: a valid number, the graphic verification, the sending of the code, and at
 * last the query with both values. Refs move the focus along these steps and reach the countdown.
 */
import { useRef, useState } from 'react';
import { Keyboard, StyleSheet, Text, type TextInput } from 'react-native';
import { regMobile } from '@/config/constants';
import { useViewDidAppear } from '@/nav/useViewDidAppear';
import { Toast } from '@/popup/Toast';
import { handlerGraphicVerification } from '@/service/login/captcha';
import {
  useQueryStudentsByMobileMutation,
  useRelevanceOtherStudentSmsCodeMutation,
} from '@/service/people/association';
import { colors } from '@/ui/colors';
import { FormPage } from '@/ui/layout/FormPage';
import { CodeInput, codeLength } from '@/view/login/CodeInput';
import type { CountDownHandle } from '@/view/login/CountDownButton';
import { MobileInput } from '@/view/login/MobileInput';

/** Finds another parent's children, who agrees by a code. */
export default function AssociatedStudent() {
  const [mobile, setMobile] = useState('');
  const [code, setCode] = useState('');
  const mobileField = useRef<TextInput>(null);
  const codeField = useRef<TextInput>(null);
  // Lets this page stop the countdown from outside, which is needed when sending fails.
  const countdown = useRef<CountDownHandle>(null);
  const { mutate, isPending } = useQueryStudentsByMobileMutation();
  useViewDidAppear(() => mobileField.current?.focus());

  // The result tells `CodeInput` whether a request was begun; a malformed number gives false
  // before anything is sent.
  function requestCode() {
    if (!regMobile.test(mobile)) {
      Toast.error('请输入正确的手机号');
      return false;
    }
    // The code is sent only from this callback, since the request needs the `ptvDomain` it
    // receives. The focus moves on before the sending is done, and a failure clears the countdown
    // so that the user needn't wait it out.
    void handlerGraphicVerification(mobile, (ptvDomain) => {
      codeField.current?.focus();
      return useRelevanceOtherStudentSmsCodeMutation
        .send({ mobile, ptvDomain })
        .catch(() => countdown.current?.clear());
    });
    // Returned at once, without waiting for the verification or the sending, so true does not mean
    // that a code is on its way.
    return true;
  }
  // Takes the number as it stands now, which may have been edited since the code was requested.
  function find() {
    Keyboard.dismiss();
    mutate({ mobile, code });
  }

  // The button needs a code of full length, a number that matches the pattern and no query under
  // way, so `find` doesn't check them again.
  return (
    <FormPage
      submit={{
        title: '确定',
        enabled: code.length === codeLength && regMobile.test(mobile) && !isPending,
        onPress: find,
      }}
    >
      <Text style={styles.explanation}>帮对方托管孩子：输入其手机号和验证码</Text>
      <MobileInput
        ref={mobileField}
        clearable
        value={mobile}
        onChangeText={setMobile}
        placeholder="请输入手机号"
        autoComplete="off"
      />
      <CodeInput ref={codeField} value={code} onChange={setCode} requestCode={requestCode} countdown={countdown} />
    </FormPage>
  );
}

const styles = StyleSheet.create({ explanation: { marginBottom: 12, fontSize: 14, color: colors.secondary } });

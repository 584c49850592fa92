/*
 * Collects a mobile number and a code, then logs in with both and the pen's mac from the route's
 * params. The code can be requested once the number matches regMobile, and the form can be sent
 * when the code has its full length too.
 */
import { useRef, useState } from 'react';
import { Keyboard, type TextInput } from 'react-native';
import { regMobile } from '@/config/constants';
import { useParams } from '@/nav/useParams';
import { useViewDidAppear } from '@/nav/useViewDidAppear';
import { Toast } from '@/popup/Toast';
import { useLoginMutation } from '@/service/login/login';
import { useCheckRegisterMobileMutation } from '@/service/login/smsCodes';
import { FormPage } from '@/ui/layout/FormPage';
import { CodeInput, codeLength } from './CodeInput';
import type { CountDownHandle } from './CountDownButton';
import { MobileInput } from './MobileInput';

/** Registers whoever holds the pen under their mobile number, and signs them in. */
export default function MacMobileVerify() {
  const { mac } = useParams('MacMobileVerify');
  const [mobile, setMobile] = useState('');
  const [smsCode, setSmsCode] = useState('');
  const field = useRef<TextInput>(null);
  const countdown = useRef<CountDownHandle>(null);
  const { mutate, isPending } = useLoginMutation();
  useViewDidAppear(() => field.current?.focus());

  // The keyboard is dismissed first, whatever the number looks like.
  function requestCode() {
    Keyboard.dismiss();
    if (!regMobile.test(mobile)) Toast.error('请输入正确的手机号');
    else {
      // The count's methods are taken at the press, so the button that fills the ref must be
      // mounted by then.
      const { start, clear } = countdown.current!;
      useCheckRegisterMobileMutation.start({ mobile, onSent: start, onDone: clear });
    }
    // A CountDownButton restarts by itself on true alone. With false the count waits for onSent,
    // so a refused number doesn't block the button for a minute.
    return false;
  }

  return (
    <FormPage
      submit={{
        title: '确定',
        enabled: regMobile.test(mobile) && smsCode.length === codeLength && !isPending,
        onPress: () => mutate({ mobile, smsCode, mac }),
      }}
    >
      <MobileInput ref={field} clearable value={mobile} onChangeText={setMobile} placeholder="请输入手机号" />
      <CodeInput value={smsCode} onChange={setSmsCode} requestCode={requestCode} countdown={countdown} />
    </FormPage>
  );
}

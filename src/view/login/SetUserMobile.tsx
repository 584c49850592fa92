/*
 * Keeps a number and its code for MobileAndCode, which edits them and requests the code, and sends
 * both to the account.
 */
import { useState } from 'react';
import { useSetXqUserMobileMutation } from '@/api/account/account';
import { regMobile } from '@/config/constants';
import { useSteps } from '@/nav/useSteps';
import { FormPage } from '@/ui/layout/FormPage';
import { codeLength } from './CodeInput';
import { MobileAndCode } from './MobileAndCode';

/** Gives an account without a real mobile number one. */
export default function SetUserMobile() {
  const [mobile, setMobile] = useState('');
  const [smsCode, setSmsCode] = useState('');
  // The request runs inside run, and isBusy disables the button meanwhile, so a second press
  // doesn't send the same code again.
  const { isBusy, run } = useSteps();
  return (
    <FormPage
      title="完善手机号"
      content="请输入您真实的手机号"
      submit={{
        title: '确定',
        enabled: regMobile.test(mobile) && smsCode.length === codeLength && !isBusy,
        onPress: () => void run(() => useSetXqUserMobileMutation.send({ mobile, smsCode })),
      }}
    >
      <MobileAndCode mobile={mobile} setMobile={setMobile} code={smsCode} setCode={setSmsCode} />
    </FormPage>
  );
}

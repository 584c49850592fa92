/*
 * Takes an address, has a code requested for it, then submits both together. The address is tested
 * at both steps: asking for a code with a bad one brings a toast, while submitting is barred by a
 * disabled button.
 */
import { useRef, useState } from 'react';
import { Keyboard, type TextInput } from 'react-native';
import { useGetInitOemEmailCodeMutation, useInitOwnOemEmailMutation } from '@/api/account/account';
import { useChangeStudentEmailMutation } from '@/api/account/students';
import { regEmail } from '@/config/constants';
import { useParams } from '@/nav/useParams';
import { useViewDidAppear } from '@/nav/useViewDidAppear';
import { Toast } from '@/popup/Toast';
import { useLogin } from '@/store/loginState';
import { FormInput } from '@/ui/inputs/FormInput';
import { FormPage } from '@/ui/layout/FormPage';
import { CodeInput, codeLength } from '@/view/login/CodeInput';

/** Binds an e-mail address to the user or, with `isStudent`, to the child in use. */
export default function BindEmail() {
  const { isStudent } = useParams('BindEmail');
  const { user, student } = useLogin();
  // Only the first render reads the address already bound, so a later change of the login state
  // doesn't overwrite what is being typed.
  const [email, setEmail] = useState((isStudent ? student : user)?.email ?? '');
  const [code, setCode] = useState('');
  const emailField = useRef<TextInput>(null);
  const codeField = useRef<TextInput>(null);
  // Both mutations are set up each time, as hooks can't be called conditionally; `isStudent` then
  // picks the one to use.
  const ofUser = useInitOwnOemEmailMutation();
  const ofStudent = useChangeStudentEmailMutation();
  const { mutate, isPending } = isStudent ? ofStudent : ofUser;
  // With an address in place the code is what's missing, so the focus goes there.
  useViewDidAppear(() => (email ? codeField : emailField).current?.focus());

  // True tells `CodeInput` that the address passed and a request was started, not that a code was
  // sent: the outcome isn't awaited.
  function requestCode() {
    Keyboard.dismiss();
    const isEmail = regEmail.test(email);
    if (isEmail) useGetInitOemEmailCodeMutation.start({ email });
    else Toast.error('请输入正确的邮箱账号');
    return isEmail;
  }

  // Has no checks of its own and relies on the button, which is enabled only for a code of full
  // length, a valid address and no binding under way.
  function bind() {
    Keyboard.dismiss();
    mutate({ email, code });
  }

  return (
    <FormPage
      submit={{
        title: '绑定',
        enabled: code.length === codeLength && regEmail.test(email) && !isPending,
        onPress: bind,
      }}
    >
      <FormInput
        ref={emailField}
        clearable
        value={email}
        onChangeText={setEmail}
        placeholder="请输入邮箱账号"
        keyboardType="email-address"
        autoCapitalize="none"
        autoCorrect={false}
        autoComplete="email"
      />
      <CodeInput ref={codeField} value={code} onChange={setCode} requestCode={requestCode} />
    </FormPage>
  );
}

/*
 * Takes a new password and submits it together with the verification code from the route
 * parameters. Local state holds the password and whether it is hidden, while the mutation's
 * pending flag guards the submit button.
 */
import { useRef, useState } from 'react';
import { Keyboard, type TextInput } from 'react-native';
import { useUpdateOwnXquserPasswordMutation } from '@/api/account/account';
import { regPassword } from '@/config/constants';
import { useParams } from '@/nav/useParams';
import { useViewDidAppear } from '@/nav/useViewDidAppear';
import { FormPage } from '@/ui/layout/FormPage';
import { PasswordInput } from '@/view/login/PasswordInput';

/** Sets the new password, proven by the code that the screen before took. */
export default function NewPassword() {
  // The code is passed through unchanged; this page neither shows nor checks it.
  const { code } = useParams('NewPassword');
  const [password, setPassword] = useState('');
  const [isHidden, setHidden] = useState(true);
  const field = useRef<TextInput>(null);
  // While the request is pending the button is disabled, so a second tap cannot send the same code
  // again.
  const { mutate, isPending } = useUpdateOwnXquserPasswordMutation();
  useViewDidAppear(() => field.current?.focus());

  // Closes the keyboard first, then starts the request without waiting. No step for success or
  // failure is given here.
  function finish() {
    Keyboard.dismiss();
    mutate({ password, code });
  }

  return (
    <FormPage
      title="设置新密码"
      content="至少包含字母、数字、符号2种元素"
      submit={{ title: '完成', enabled: regPassword.test(password) && !isPending, onPress: finish }}
    >
      <PasswordInput
        ref={field}
        value={password}
        onChangeText={setPassword}
        placeholder="请输入6-20位密码"
        autoComplete="new-password"
        isHidden={isHidden}
        toggleHidden={() => setHidden(!isHidden)}
      />
    </FormPage>
  );
}

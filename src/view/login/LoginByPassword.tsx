/*
 * Logs in with an account and a password held in local state, while the tick and the password's
 * visibility live in the login slice. The form is sent from the button or from the keyboard, both
 * under the same condition. The teacher app shows more on this screen: field labels, a way to the
 * one-tap login above the form and, below it, the ways to register.
 */
import { useRef, useState } from 'react';
import { StyleSheet, Text, View, type TextInput } from 'react-native';
import { regMobile, regPassword } from '@/config/constants';
import { navigate } from '@/nav/navigation';
import { scanInvitation } from '@/nav/openScanner';
import { useViewDidAppear } from '@/nav/useViewDidAppear';
import { isTeacher } from '@/platform/appType';
import { useUpwLoginMutation } from '@/service/login/login';
import { useUnderReview } from '@/service/notices/updateCheck';
import { changeMobile, toggleSecureTextEntry } from '@/store/slices/login';
import { dispatch, useSelector } from '@/store/store';
import { Button } from '@/ui/buttons/Button';
import { PictureButton } from '@/ui/buttons/PictureButton';
import { SmallButton } from '@/ui/buttons/SmallButton';
import { colors } from '@/ui/colors';
import { denglu, register_images } from '@/ui/images';
import { FormInput } from '@/ui/inputs/FormInput';
import { FormPage } from '@/ui/layout/FormPage';
import { Agreement, useUntickedAgreement } from './Agreement';
import { PasswordInput } from './PasswordInput';

/** Signs a registered user in with a number or account name and a password. */
export default function LoginByPassword() {
  // Since secureTextEntry is in the store, a password shown or hidden here stays so for the next
  // time the screen opens.
  const { mobile, clicked, secureTextEntry } = useSelector(({ login }) => login);
  // The stored number is just the starting value; later changes of it in the store don't reach
  // this field.
  const [username, setUsername] = useState(mobile);
  const [password, setPassword] = useState('');
  const accountField = useRef<TextInput>(null);
  const passwordField = useRef<TextInput>(null);
  const { mutate, isPending } = useUpwLoginMutation();
  const { isUnderReview } = useUnderReview();

  useUntickedAgreement();
  // With a full mobile number already filled in, the password is what is left to type, so its
  // field gets the focus. An empty field or an account name puts it in the account field.
  useViewDidAppear(() => (regMobile.test(username) ? passwordField : accountField).current?.focus());

  // The keyboard's submit key isn't disabled along with the button, so onSubmitEditing checks this
  // as well. The isPending part keeps a second press from sending the login twice.
  const isComplete = clicked && username !== '' && regPassword.test(password) && !isPending;
  const logIn = () => mutate({ username, password });

  function changeUsername(text: string) {
    // No account has blanks in it, but a copied number does.
    const account = text.replace(/\s/g, '');
    // The field takes whatever is left after the blanks are gone, so "ab c1" becomes "abc1". The
    // store gets the text only when it is a complete mobile number: an account name or a
    // half-typed number leaves the former one there.
    setUsername(account);
    // The login by code opens with it.
    if (regMobile.test(account)) dispatch(changeMobile(account));
  }

  return (
    <FormPage title={isTeacher() ? undefined : '密码登录'} content="密码登录仅适用于已注册用户">
      {isTeacher() && <LoginByCode />}
      <FormInput
        ref={accountField}
        label={isTeacher() ? '账号' : undefined}
        value={username}
        onChangeText={changeUsername}
        placeholder="请输入手机号/账号"
        autoCapitalize="none"
        autoCorrect={false}
        autoComplete="username"
      />
      <PasswordInput
        ref={passwordField}
        label={isTeacher() ? '密码' : undefined}
        value={password}
        onChangeText={setPassword}
        placeholder="请输入登录密码"
        autoComplete="current-password"
        isHidden={secureTextEntry}
        toggleHidden={() => dispatch(toggleSecureTextEntry())}
        onSubmitEditing={() => isComplete && logIn()}
        rowStyle={styles.last}
      />
      <Agreement />
      <Button title="登录" enabled={isComplete} onPress={logIn} containStyle={styles.button} />
      {isTeacher() && !isUnderReview && <Registration />}
    </FormPage>
  );
}

const LoginByCode = () => (
  <View style={styles.head}>
    <Text style={styles.title}>已注册用户</Text>
    <SmallButton look="tinted" icon={denglu} title="一键登录" onPress={() => navigate('LoginScreen')} />
  </View>
);

/**
 * The first way opens TeacherRegister with codeRegister, where an invitation code is typed and no
 * class is chosen; the second hands over to the scanner.
 */
const Registration = () => (
  <View style={styles.registration}>
    <Text style={styles.title}>新用户注册</Text>
    <View style={styles.ways}>
      <PictureButton
        icon={register_images[0]}
        title="邀请码注册"
        onPress={() => navigate('TeacherRegister', { codeRegister: true })}
      />
      <PictureButton icon={register_images[1]} title="扫码注册" onPress={() => void scanInvitation()} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  head: { marginBottom: 24, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: { fontSize: 18, fontWeight: 'bold', color: colors.text },
  last: { marginBottom: 12 },
  button: { marginTop: 28 },
  registration: { marginTop: 48 },
  ways: { marginTop: 20, flexDirection: 'row', justifyContent: 'space-evenly' },
});

/*
 * Asks for a mobile number and requests a text message code for it, with the number and the
 * agreement's tick kept in the login slice. The button works once the number matches regMobile and
 * the tick is set. A press goes through the graphic verification first, whose result is sent along
 * with the request, and then on to VerifyCode. Depending on the platform, the login page of
 * MobileAuthHelper is also shown on mount or when the view appears.
 */
import { useEffect, useRef } from 'react';
import { StyleSheet, type TextInput } from 'react-native';
import { regMobile } from '@/config/constants';
import { storageQrcodeIdKey, vertyPrivacyShowKey } from '@/config/storageKeys';
import { goBack, navigate } from '@/nav/navigation';
import { useSteps } from '@/nav/useSteps';
import { useViewDidAppear } from '@/nav/useViewDidAppear';
import { AppType, isTeacher } from '@/platform/appType';
import { system } from '@/platform/device/system';
import { storage } from '@/platform/storage/storage';
import { handlerGraphicVerification } from '@/service/login/captcha';
import { MobileAuthHelper } from '@/service/login/MobileAuthHelper';
import { knownOnly, useSendSmsCodeMutation } from '@/service/login/smsCodes';
import { changeMobile } from '@/store/slices/login';
import { dispatch, useSelector } from '@/store/store';
import { Button } from '@/ui/buttons/Button';
import { TextButton } from '@/ui/buttons/TextButton';
import { FormPage } from '@/ui/layout/FormPage';
import { Agreement, untickAgreement, useUntickedAgreement } from './Agreement';
import { MobileInput } from './MobileInput';

const explanation = AppType({ xq: '新用户登录后将自动创建账号', xqteacher: '当前登录方式只允许已注册用户' });

/**
 * The teacher app goes back to the screen before this one instead of opening another, and resets
 * the tick before it leaves.
 */
function openPasswordLogin() {
  if (!isTeacher()) return navigate('LoginByPassword');
  untickAgreement();
  goBack();
}

/** Signs in with a mobile number: its code goes out here and is typed on the next screen. */
export default function Login() {
  const { mobile, clicked, canMobileAuth } = useSelector(({ login }) => login);
  const field = useRef<TextInput>(null);
  const { run } = useSteps();

  useUntickedAgreement();
  // Android shows the helper's page once per mount, and then only if a value is stored under
  // vertyPrivacyShowKey. The cleanup runs on both platforms, so a stored QR code id doesn't
  // outlive this screen.
  useEffect(() => {
    if (system.os === 'android' && storage.getString(vertyPrivacyShowKey)) MobileAuthHelper.showLoginPage();
    return () => storage.delete(storageQrcodeIdKey);
  }, []);
  useViewDidAppear(() => {
    if (!canMobileAuth) field.current?.focus();
    if (system.os === 'ios') MobileAuthHelper.showLoginPage();
  });

  const requestCode = () =>
    run(() =>
      handlerGraphicVerification(mobile, (ptvDomain, from) => {
        // This request already asks for a code, so autoSendCode is false: VerifyCode would
        // otherwise send another on appearing.
        const moves = () => navigate('VerifyCode', { autoSendCode: false });
        return useSendSmsCodeMutation.send({ mobile, ptvDomain, ...knownOnly }, { from, moves });
      }),
    );

  return (
    <FormPage title="验证码登录" content={explanation}>
      <MobileInput
        ref={field}
        clearable
        value={mobile}
        onChangeText={(text) => dispatch(changeMobile(text))}
        rowStyle={styles.row}
      />
      <Agreement />
      <Button
        title="获取验证码"
        enabled={regMobile.test(mobile) && clicked}
        onPress={() => void requestCode()}
        containStyle={styles.button}
      />
      <TextButton title="密码登录" onPress={openPasswordLogin} style={styles.link} />
    </FormPage>
  );
}

const styles = StyleSheet.create({
  row: { marginBottom: 12 },
  button: { marginTop: 28 },
  link: { alignSelf: 'center', padding: 16 },
});

/*
 * Takes a text message code and uses it as soon as the cells are full. With a navigateName the
 * code is handed to that screen; without one it logs the user in. The count runs from the moment
 * the screen opens, as a code has just been sent or is requested on appearing.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { navigate } from '@/nav/navigation';
import { useParams } from '@/nav/useParams';
import { useViewDidAppear } from '@/nav/useViewDidAppear';
import { handlerGraphicVerification } from '@/service/login/captcha';
import { useLoginMutation } from '@/service/login/login';
import { knownOnly, useSendPasswordCodeMutation, useSendSmsCodeMutation } from '@/service/login/smsCodes';
import { useLoginUserInfo } from '@/store/loginState';
import { useSelector } from '@/store/store';
import { CodeCells, type CodeCellsHandle } from '@/ui/inputs/CodeCells';
import { FormPage } from '@/ui/layout/FormPage';
import { CountDownButton, type CountDownHandle } from './CountDownButton';

export default function VerifyCode() {
  const { navigateName, autoSendCode = true } = useParams('VerifyCode');
  const typedMobile = useSelector(({ login }) => login.mobile);
  const ownMobile = useLoginUserInfo()?.mobile ?? '';
  // A change of the account is proven by its own number, whatever was typed to sign in.
  const mobile = navigateName ? ownMobile : typedMobile || ownMobile;

  const [code, setCode] = useState('');
  const cells = useRef<CodeCellsHandle>(null);
  const countdown = useRef<CountDownHandle>(null);
  const { mutate: login, isPending } = useLoginMutation();

  // Runs after the graphic verification: the old code is emptied and the cells get the focus
  // before the new request goes out.
  function sendCode() {
    void handlerGraphicVerification(mobile, (ptvDomain) => {
      setCode('');
      cells.current?.focus();
      // The count is already running when a request fails, so it is ended here and the user can
      // try again without waiting.
      const options = { failed: () => countdown.current?.clear() };
      return navigateName
        ? useSendPasswordCodeMutation.send({ mobile, ptvDomain }, options)
        : useSendSmsCodeMutation.send({ mobile, ptvDomain, ...knownOnly }, options);
    });
    // Answers without waiting for the verification or the request, so the count restarts right at
    // the press.
    return true;
  }
  useViewDidAppear(() => void (autoSendCode ? sendCode() : cells.current?.focus()));

  // Filling the cells again during a login doesn't start a second one.
  function submit(smsCode: string) {
    if (navigateName) navigate(navigateName, { code: smsCode });
    // The code has come, so there is no message to wait for.
    else if (!isPending) login({ mobile, smsCode }, { failed: () => countdown.current?.clear() });
  }

  return (
    <FormPage title="输入验证码" content={`短信已发送至${mobile}`}>
      <View style={styles.cells}>
        <CodeCells ref={cells} value={code} onChange={setCode} onFilled={submit} />
      </View>
      <CountDownButton ref={countdown} onPress={sendCode} containerStyle={styles.again} />
    </FormPage>
  );
}

const styles = StyleSheet.create({
  cells: { marginBottom: 24 },
  again: { alignSelf: 'flex-start' },
});

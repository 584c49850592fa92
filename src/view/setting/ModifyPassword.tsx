/*
 * Shows the signed-in account's number read-only and leads on to the code screen, provided the
 * number passes the mobile pattern.
 */
import { regMobile } from '@/config/constants';
import { navigate } from '@/nav/navigation';
import { useLoginUserInfo } from '@/store/loginState';
import { FormInput } from '@/ui/inputs/FormInput';
import { FormPage } from '@/ui/layout/FormPage';

/** A new password starts with a code to the account's own number. */
export default function ModifyPassword() {
  const mobile = useLoginUserInfo()?.mobile ?? '';
  return (
    <FormPage
      title="修改密码"
      content="为保证账号安全，请短信验证"
      submit={{
        title: '获取验证码',
        enabled: regMobile.test(mobile),
        // Nothing is sent from here; the next screen receives the name of the route 'NewPassword'
        // as a parameter.
        onPress: () => navigate('VerifyCode', { navigateName: 'NewPassword' }),
      }}
    >
      <FormInput value={mobile} editable={false} placeholder="请输入手机号码" />
    </FormPage>
  );
}

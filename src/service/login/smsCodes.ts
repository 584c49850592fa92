import { shortTimeout } from '@/api/core/client';
import {
  bindingExistXquserByMobilePath,
  getInitPasswordSmsCodePath,
  getSmsCode,
  queryUserByMobilePath,
} from '@/api/core/paths';
import { write } from '@/api/core/write';
import type { PtvDomain } from '@/domain/account/captcha';
import { navigate } from '@/nav/navigation';
import { AppType } from '@/platform/appType';
import { confirm } from '@/popup/confirm';
import { Toast } from '@/popup/Toast';
import { getLoginStatus } from '@/store/loginState';
import { changeMobile } from '@/store/slices/login';
import { dispatch } from '@/store/store';
import { handlerGraphicVerification } from './captcha';
import { offerRegistration } from './registrationOffer';

interface SmsCodeRequest {
  mobile: string;
  ptvDomain?: PtvDomain;
  /** false: the number must have an account. */
  isRegister?: false;
}

const tenMinutes = 600000;
/** Sends within ten minutes after which the messages probably don't arrive. */
const manySends = 3;
const sendTimes: number[] = [];

function countSend() {
  const now = Date.now();
  const recent = sendTimes.filter((time) => now - time < tenMinutes);
  if (recent.length >= manySends) {
    const title = '检测到您10分钟内多次获取验证码，请查看您的手机短信接收是否正常，我司发送的短信验证码是否已被拦截。';
    void confirm({ title, submitTitle: '我知道了', force: true });
  }
  sendTimes.push(now);
}

const loading = '正在处理';
const success = '验证码已发送!';

export const useSendSmsCodeMutation = write<SmsCodeRequest>({
  path: getSmsCode,
  timeout: shortTimeout,
  loading,
  success,
  error: { seconds: 3 },
  then: countSend,
  refused: {
    221066: ({ data }, _, from) => (from.isOnTop() ? offerRegistration(String(data)) : Toast.error(String(data))),
  },
});

/** The code that lets a signed-in user set a new password. */
export const useSendPasswordCodeMutation = write<SmsCodeRequest>({
  path: getInitPasswordSmsCodePath,
  timeout: shortTimeout,
  loading,
  success,
});

/** The field that a login's request for a code has in the teachers' client: it registers nobody. */
export const knownOnly: Pick<SmsCodeRequest, 'isRegister'> = AppType({ xq: {}, xqteacher: { isRegister: false } });

/** Has the number's account signed in by code instead of registering anew. */
async function leadToLogin(mobile: string) {
  await confirm({ title: '您的账号已经存在，请直接登录。', submitTitle: '去登录', force: true });
  dispatch(changeMobile(mobile));
  void handlerGraphicVerification(mobile, (ptvDomain, from) => {
    const moves = () => navigate('VerifyCode', { autoSendCode: false });
    return useSendSmsCodeMutation.send({ mobile, ptvDomain }, { from, moves });
  });
}

interface NewNumber {
  mobile: string;
  onSent?: () => void;
  /** No code went out: the number has an account, or the request failed. */
  onDone?: () => void;
}

/** Who has a number; for nobody some schools answer with an empty list or record. */
const isSomebody = (reply: unknown) =>
  typeof reply === 'object' ? Object.keys(reply ?? {}).length > 0 : Boolean(reply);

/** Sends a code to a number that has no account yet. */
export const useCheckRegisterMobileMutation = write<NewNumber>({
  path: AppType({ xq: bindingExistXquserByMobilePath, xqteacher: queryUserByMobilePath }),
  loading,
  body: ({ mobile }) => ({ mobile }),
  then: (reply, { mobile, onSent, onDone }, from) => {
    if (!isSomebody(reply)) {
      return handlerGraphicVerification(mobile, (ptvDomain) =>
        useSendSmsCodeMutation.send({ mobile, ptvDomain }, { from, then: onSent, failed: onDone }),
      );
    }
    if (getLoginStatus().isLogin) Toast.error('输入的手机号已被绑定，请重新输入。');
    else if (from.isOnTop()) void leadToLogin(mobile);
    onDone?.();
  },
  failed: ({ onDone }) => onDone?.(),
});

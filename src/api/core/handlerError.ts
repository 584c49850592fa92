import { logoutCodes } from '@/domain/account/logoutCodes';
import { decodeForm, type FormFields } from '@/domain/text/formCodec';
import { redact } from '@/domain/text/redact';
import { dismissAll } from '@/nav/navigation';
import { uploadLogKey, writeStream } from '@/platform/logs/logs';
import { TransportFailure } from '@/platform/net/http';
import { Toast } from '@/popup/Toast';
import { logout } from '@/store/loginChanges';
import { getLoginStatus } from '@/store/loginState';
import { logEnable } from '@/store/serverType';
import { OutdatedAnswer, sessionNumber } from '@/store/session';
import { codeOf, type ReplyEnvelope } from './envelope';

export const networkText = '请检查网络后重试';

/** The login that the user ends by something else than a logout, which follows. */
let ending: { session: number; isOver: boolean } | undefined;

/** Sends what ends the login if it succeeds. That the school says so as well, maybe before it replies, is no news. */
export async function endLoginBy<T>(send: () => Promise<T>): Promise<T> {
  const own = { session: sessionNumber(), isOver: false };
  ending = own;
  try {
    const reply = await send();
    own.isOver = true;
    return reply;
  } catch (failure) {
    ending = undefined;
    throw failure;
  }
}

/**
 * Signs out and leaves the user on the home tab; the login flow opens at the next step that needs it. Answers whether
 * somebody was signed in, who then knows what there is to know.
 */
export function doLogout(message?: string): boolean {
  if (ending?.session === sessionNumber()) return ending.isOver;
  const { isLogin } = getLoginStatus();
  logout();
  dismissAll();
  if (isLogin && message) Toast.error(message);
  return isLogin === true;
}

export const handlerLogout = (envelope: Partial<ReplyEnvelope> | undefined): boolean =>
  logoutCodes.has(codeOf(envelope)) && doLogout(envelope?.errMsg);

/** Some failures carry the server's refusal as a form in their message; most messages are no form. */
function formOf(message = ''): FormFields {
  try {
    return decodeForm(message);
  } catch {
    return {};
  }
}

/** Tells the user what a failed call means, and keeps it for the log upload. Answers whether there was anything to tell. */
export function handlerError(failure: unknown, seconds?: number): boolean {
  if (failure instanceof OutdatedAnswer) return false;
  const { message } = (failure ?? {}) as Partial<Error>;
  const text = redact(JSON.stringify(failure instanceof Error ? { ...failure, message } : failure) ?? '');
  if (logEnable) void writeStream({ key: 'network_error_log2', value: text });
  void writeStream({ key: uploadLogKey, value: text });

  const form = formOf(message);
  const { errMsg } = (failure ?? {}) as Partial<ReplyEnvelope>;
  if (typeof form.errMsg === 'string') {
    Toast.error(form.errMsg, seconds);
    handlerLogout(form);
  } else if (failure instanceof TransportFailure) Toast.error(networkText, seconds);
  else if (errMsg) Toast.error(errMsg, seconds);
  else return false;
  return true;
}

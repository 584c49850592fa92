import { querySmsCaptcha } from '@/api/account/captcha';
import type { PtvDomain } from '@/domain/account/captcha';
import { currentOrigin, type Origin } from '@/nav/origin';
import { Toast } from '@/popup/Toast';
import { OutdatedAnswer } from '@/store/session';
import { showCaptcha } from './CaptchaAlert';

/** Has the code sent, and ends with that. */
type Send = (ptvDomain: PtvDomain | undefined, from: Origin) => Promise<unknown>;

/** Numbers to which a code is on its way: a second one would make it worthless. */
const awaited = new Set<string>();

async function once(mobile: string, step: () => Promise<unknown>) {
  if (awaited.has(mobile)) return;
  awaited.add(mobile);
  try {
    await step();
  } catch {
    // The user has been told that the code could not be sent.
  } finally {
    awaited.delete(mobile);
  }
}

/**
 * Runs `send` once `mobile` may be sent an SMS code: with the answer to an image captcha where the server wants one, else
 * with nothing. The user who closes the captcha gets no code.
 */
export const handlerGraphicVerification = (mobile: string, send: Send) =>
  once(mobile, async () => {
    const from = currentOrigin();
    const endLoading = Toast.loading('正在处理');
    try {
      // When the question itself fails, the server still decides on the request for the code.
      const isNeeded = await querySmsCaptcha(mobile).catch((failure) =>
        failure instanceof OutdatedAnswer ? failure : false,
      );
      if (isNeeded instanceof OutdatedAnswer) return;
      if (!isNeeded) return send(undefined, from);
      if (from.isOnTop()) showCaptcha({ success: (answer) => void once(mobile, () => send(answer, from)) });
    } finally {
      endLoading();
    }
  });

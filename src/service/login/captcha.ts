import { querySmsCaptcha } from '@/api/account/captcha';
import type { PtvDomain } from '@/domain/account/captcha';
import { currentOrigin, type Origin } from '@/nav/origin';
import { OutdatedAnswer } from '@/store/session';
import { showCaptcha } from './CaptchaAlert';

/**
 * Runs `go` once `mobile` may be sent an SMS code: with the answer to an image captcha where the server wants one, else
 * with nothing. The user who closes the captcha gets no code.
 */
export async function handlerGraphicVerification(
  mobile: string,
  go: (ptvDomain: PtvDomain | undefined, from: Origin) => void,
) {
  const from = currentOrigin();
  // When the question itself fails, the server still decides on the request for the code.
  const isNeeded = await querySmsCaptcha(mobile).catch((failure) =>
    failure instanceof OutdatedAnswer ? failure : false,
  );
  if (isNeeded instanceof OutdatedAnswer) return;
  if (!isNeeded) go(undefined, from);
  else if (from.isOnTop()) showCaptcha({ success: (answer) => go(answer, from) });
}

import { querySmsCaptcha } from '@/api/account/captcha';
import type { PtvDomain } from '@/domain/account/captcha';
import { showCaptcha } from './CaptchaAlert';

/**
 * Runs `go` once `mobile` may be sent an SMS code: with the answer to an image captcha where the server wants one, else
 * with nothing. The user who closes the captcha gets no code.
 */
export async function handlerGraphicVerification(mobile: string, go: (ptvDomain?: PtvDomain) => void) {
  // When the question itself fails, the server still decides on the request for the code.
  const isNeeded = await querySmsCaptcha(mobile).catch(() => false);
  if (isNeeded) showCaptcha({ success: go });
  else go();
}

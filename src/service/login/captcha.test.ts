import { querySmsCaptcha } from '@/api/account/captcha';
import { currentOrigin } from '@/nav/origin';
import { handlerGraphicVerification } from './captcha';
import { showCaptcha } from './CaptchaAlert';

jest.mock('@/api/account/captcha');
jest.mock('@/nav/origin');
jest.mock('./CaptchaAlert');

test.each([
  ['is still there', true, 1],
  ['has gone', false, 0],
])('the captcha is only for the screen that asked, which %s', async (_, isOnTop, captchas) => {
  jest.clearAllMocks();
  jest.mocked(querySmsCaptcha).mockResolvedValue(true);
  jest.mocked(currentOrigin).mockReturnValue({ isOnTop: () => isOnTop, close: jest.fn() });
  const go = jest.fn();
  await handlerGraphicVerification('13800000001', go);
  expect(showCaptcha).toHaveBeenCalledTimes(captchas);
  expect(go).not.toHaveBeenCalled();
});

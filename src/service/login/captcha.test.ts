/*
 * Checks that the captcha opens only while the asking screen is still on top, and that one number
 * has no more than one code under way. The server's question, the origin and the dialog are
 * automatic mocks.
 */
import { querySmsCaptcha } from '@/api/account/captcha';
import { delay } from '@/domain/time/time';
import { currentOrigin, type Origin } from '@/nav/origin';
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
  jest.mocked(currentOrigin).mockReturnValue({ isOnTop: () => isOnTop } as Origin);
  const go = jest.fn();
  await handlerGraphicVerification('13800000001', go);
  expect(showCaptcha).toHaveBeenCalledTimes(captchas);
  expect(go).not.toHaveBeenCalled();
});

test('a second press sends no second code while the first is on its way', async () => {
  jest.mocked(querySmsCaptcha).mockResolvedValue(false);
  let arrive!: () => void;
  const send = jest.fn(() => new Promise<void>((resolve) => (arrive = resolve)));
  // The handler's promise is dropped because it stays pending as long as `send` does; the zero
  // delay lets it get as far as `send`.
  const press = async () => {
    void handlerGraphicVerification('13800000001', send);
    await delay(0);
  };
  await press();
  await press();
  expect(send).toHaveBeenCalledTimes(1);
  // Ending the first request frees the number again, so the third press counts as the second call.
  arrive();
  await delay(0);
  await press();
  expect(send).toHaveBeenCalledTimes(2);
});

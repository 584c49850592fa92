/*
 * Runs `clearWriting` on one page under fake timers and counts requests to the school, clears on
 * this device and errors told. Each row picks what happens during the wait, how the school answers
 * and how the device does.
 */
import { Toast } from '@/popup/Toast';
import { raiseSession } from '@/store/session';
import { clearWriting } from './clearWriting';
import { clearPointData } from './penService';

jest.mock('./penService', () => ({ clearPointData: jest.fn() }));
jest.mock('@/platform/pen/school/clearing');
jest.mock('@/platform/pen/school/whileClearing', () => ({
  // Runs the clear straight away, so only the delay inside `clearWriting` holds it back.
  whileClearing: (_: unknown, clear: () => Promise<unknown>) => clear(),
}));
jest.mock('@/popup/Toast', () => ({ Toast: { loading: () => jest.fn(), error: jest.fn() } }));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const nothing = () => undefined;
const fail = () => Promise.reject(new Error('refused'));

// prettier-ignore
test.each([
  ['goes on to this device',                  nothing,      nothing, nothing, [1, 1, 0]],
  ['that is refused leaves the device alone', nothing,      fail,    nothing, [1, 0, 0]],
  ['that fails here is no success',           nothing,      nothing, fail,    [1, 1, 1]],
  ["isn't asked for in the next user's name", raiseSession, nothing, nothing, [0, 0, 1]],
])('a clear %s', async (_, meanwhile, atSchool, here, [asked, cleared, told]) => {
  jest.mocked(Toast.error).mockClear();
  const clearHere = jest.mocked(clearPointData).mockReset().mockImplementation(async () => here());
  const clearAtSchool = jest.fn(async () => atSchool());
  const page = { userId: 'teacher', pageId: 1, pageTypeInt: 5, pageType: 'Paper_A4P' };
  const clearing = clearWriting([page], clearAtSchool);
  // Stops halfway through the two-second wait, so that `meanwhile` can change the session before
  // it is compared. In the last row the request is then never sent, which gives 0, 0 and 1.
  await jest.advanceTimersByTimeAsync(1000);
  meanwhile();
  await jest.advanceTimersByTimeAsync(2000);
  await clearing;
  expect(clearAtSchool).toHaveBeenCalledTimes(asked!);
  expect(clearHere).toHaveBeenCalledTimes(cleared!);
  expect(Toast.error).toHaveBeenCalledTimes(told!);
});

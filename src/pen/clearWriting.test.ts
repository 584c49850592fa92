import { raiseSession } from '@/store/session';
import { clearWriting } from './clearWriting';

jest.mock('./penService', () => ({ clearPointData: jest.fn() }));
jest.mock('@/platform/pen/school/clearing');
jest.mock('@/platform/pen/school/whileClearing', () => ({
  whileClearing: (_: unknown, clear: () => Promise<unknown>) => clear(),
}));
jest.mock('@/popup/Toast', () => ({ Toast: { loading: () => jest.fn(), error: jest.fn() } }));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([
  ['reaches the school', () => undefined, 1],
  ['is not asked for in the name of the next user', raiseSession, 0],
])('a clear %s', async (_, meanwhile, times) => {
  const clearAtSchool = jest.fn(async () => undefined);
  const page = { userId: 'teacher', pageId: 1, pageTypeInt: 5, pageType: 'Paper_A4P' };
  const clearing = clearWriting([page], clearAtSchool);
  await jest.advanceTimersByTimeAsync(1000);
  meanwhile();
  await jest.advanceTimersByTimeAsync(2000);
  await clearing;
  expect(clearAtSchool).toHaveBeenCalledTimes(times);
});

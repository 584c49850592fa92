import { testServer } from '@/api/core/testServer';
import { TransportFailure } from '@/platform/net/http';
import { pendingCopies } from './pendingCopies';
import { claimCopies, layWithCopies } from './unansweredLaying';

jest.mock('@/platform/net/http', () => ({ ...jest.requireActual('@/platform/net/http'), request: jest.fn() }));

const request = { id: 'work', isQbOrQbr: 2, isAutoMark: 0, autoGenerateClass: true, classId: '35', extendCopies: 30 };
const running = { maskProgressKey: 'task', maskProgressStepType: 1 };
const isRunning = { errCode: 2060999, errMsg: '已有铺码任务正在进行' };

const lay = (given: Partial<typeof request>, failure: unknown) =>
  layWithCopies({ ...request, ...given }, () => Promise.reject(failure)).catch(() => undefined);
const minutesLater = (minutes: number) => Date.now() + minutes * 60_000;

beforeEach(() => {
  testServer({});
  pendingCopies.drop('task');
});

test.each([
  ['follow the task that runs then', running, 0, { classId: '35', extendCopies: 30, workId: 'work' }],
  ['are not made when none runs', null, 0, undefined],
  ['follow no copies', { ...running, maskProgressStepType: 3 }, 0, undefined],
  ['are given up after ten minutes without an answer', running, 11, undefined],
])('copies of a laying whose reply was lost %s', async (_, task, minutes, owed) => {
  await lay({}, new TransportFailure(false));
  claimCopies(task, minutesLater(minutes));
  if (owed) expect(pendingCopies.of('task')).toMatchObject(owed);
  else expect(pendingCopies.of('task')).toBeUndefined();
  // Only the first answer counts.
  pendingCopies.drop('task');
  claimCopies(running, minutesLater(minutes));
  expect(pendingCopies.of('task')).toBeUndefined();
});

test.each([
  ['as many as are wanted by then, when the first try turns out to run', {}, { extendCopies: 2 }],
  ['none, when another work is refused for it', { id: 'other' }, undefined],
])('asked for again before that answer, they are %s', async (_, change, owed) => {
  await lay({}, new TransportFailure(true));
  await lay({ ...change, extendCopies: 2 }, isRunning);
  claimCopies(running, minutesLater(0));
  if (owed) expect(pendingCopies.of('task')).toMatchObject(owed);
  else expect(pendingCopies.of('task')).toBeUndefined();
});

/*
 * Checks which copies `claimCopies` gives to a running task after a laying has failed or lost its
 * reply. A test lays works with a chosen failure, then passes the task that runs, or null, and a
 * time, and reads from `pendingCopies` what that task owes. Only the entry of `task` is dropped
 * before each test, so a test that uses another key must clear it itself.
 */
import { testServer } from '@/api/core/testServer';
import { TransportFailure } from '@/platform/net/http';
import { followTask, unfollowTask } from './followedTasks';
import { pendingCopies } from './pendingCopies';
import { claimCopies, layWithCopies } from './unansweredLaying';

jest.mock('@/platform/net/http', () => ({ ...jest.requireActual('@/platform/net/http'), request: jest.fn() }));

const request = { id: 'work', isQbOrQbr: 2, isAutoMark: 0, autoGenerateClass: true, classId: '35', extendCopies: 30 };
/**
 * The usual task in these tests. With a step type of 3 instead of 1 it is expected to get no
 * copies.
 */
const running = { maskProgressKey: 'task', maskProgressStepType: 1 };
/**
 * A refusal whose message says that a laying task is already running. `isBusy` is one for another
 * reason.
 */
const isRunning = { errCode: 2060999, errMsg: '已有铺码任务正在进行' };

/**
 * The post fails each time, and the failure is swallowed, since the tests look only at the entries
 * left behind.
 */
const lay = (given: Partial<typeof request>, failure: unknown) =>
  layWithCopies({ ...request, ...given }, () => Promise.reject(failure)).catch(() => undefined);
/**
 * Passed as the present time, so no test has to wait: 11 minutes are 660000 ms from now.
 */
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
  // Even if the first answer was null or a task of copies, the running task must get nothing now.
  claimCopies(running, minutesLater(minutes));
  expect(pendingCopies.of('task')).toBeUndefined();
});

const owedTo = (task: string) => pendingCopies.of(task)?.extendCopies;
const isBusy = { status: 1, errMsg: '服务繁忙' };

// The first try wants 30 copies and loses its reply, the second wants 2 of the same work. However
// the second fails, the task must owe 2.
test.each([
  ['is refused, since the first try runs', isRunning],
  ['is refused for another reason', isBusy],
  ['is lost, too', new TransportFailure(true)],
])('asked for again before that answer, copies are as many as are wanted by then, when that %s', async (_, failure) => {
  await lay({}, new TransportFailure(true));
  await lay({ extendCopies: 2 }, failure);
  claimCopies(running, minutesLater(0));
  expect(owedTo('task')).toBe(2);
});

test.each([
  ['refused', isRunning],
  ['lost, too', new TransportFailure(true)],
])(
  'when another work is %s before that answer, copies are made of the one that the task has laid',
  async (_, failure) => {
    // The task may turn out to have laid either work, so each failure is tried with both.
    for (const [qbId, extendCopies] of [
      ['work', 30],
      ['other', 2],
    ] as const) {
      await lay({}, new TransportFailure(false));
      await lay({ id: 'other', extendCopies: 2 }, failure);
      claimCopies(running, minutesLater(0));
      // Only the end of the task tells which work was laid: `work` must give 30 copies, `other` 2.
      // Dropping them must leave nothing of the other work under this task.
      pendingCopies.settle('task', { qbId, isQbOrQbr: 2 });
      expect(pendingCopies.of('task')).toMatchObject({ extendCopies, mask: { qbId } });
      pendingCopies.drop('task');
      expect(pendingCopies.of('task')).toBeUndefined();
    }
  },
);

// No earlier laying is open here, so the task that runs can't be that of the refused one.
test('a refused laying is followed by no copies', async () => {
  await lay({}, isBusy);
  claimCopies(running, minutesLater(0));
  expect(owedTo('task')).toBeUndefined();
});

// Both layings get the same refusal. First a task runs that wasn't followed, so it may be the one
// asked for, and it owes 30. Then the followed one runs, which was there before, and it owes
// nothing.
test('a task that is refused at once gets copies only if it was not known to run', async () => {
  followTask({ ...running, maskProgressKey: 'known' });
  await lay({}, isRunning);
  claimCopies(running, minutesLater(0));
  expect(owedTo('task')).toBe(30);
  pendingCopies.drop('task');

  await lay({}, isRunning);
  claimCopies({ ...running, maskProgressKey: 'known' }, minutesLater(0));
  expect(owedTo('known')).toBeUndefined();
  // Followed tasks outlast a test, so this one is removed for those that come after.
  unfollowTask('known');
});

// The first claim ties 30 copies to the task. The refused repetition must then change that number
// to 5, or take the copies away.
test.each([
  ['as many as are wanted by then', { extendCopies: 5 }, 5],
  ['none, when they are no longer wanted', { autoGenerateClass: false }, undefined],
])('asked for again once the running task is known, they are %s', async (_, change, owed) => {
  await lay({}, new TransportFailure(false));
  claimCopies(running, minutesLater(0));
  expect(owedTo('task')).toBe(30);
  await lay(change, isRunning);
  claimCopies(running, minutesLater(0));
  expect(owedTo('task')).toBe(owed);
});

// Null says that no task runs by then. The copies must stay with the task claimed before, though
// by the later wish: 5 instead of 30, or none.
test.each([
  ['as many as are wanted by then', { extendCopies: 5 }, 5],
  ['none, when they are no longer wanted', { autoGenerateClass: false }, undefined],
])(
  'asked for again without an answer, when the known task has ended by the next, they are %s',
  async (_, change, owed) => {
    await lay({}, new TransportFailure(false));
    claimCopies(running, minutesLater(0));
    await lay(change, new TransportFailure(false));
    claimCopies(null, minutesLater(0));
    expect(owedTo('task')).toBe(owed);
  },
);

// If both keys kept the entry, the 30 copies would be ordered twice. They must move from `task` to
// `next`.
test('copies that a lost laying has taken over from an earlier one are made once', async () => {
  await lay({}, new TransportFailure(false));
  claimCopies(running, minutesLater(0));
  await lay({}, new TransportFailure(false));
  claimCopies({ ...running, maskProgressKey: 'next' }, minutesLater(0));
  expect([owedTo('task'), owedTo('next')]).toEqual([undefined, 30]);
  // The clearing before each test doesn't cover this key.
  pendingCopies.drop('next');
});

test.each([
  ['fails', () => Promise.reject(new TransportFailure(true))],
  ['is answered', () => Promise.resolve({ maskProgressKey: 'task' })],
])('a laying that was left, and %s late, changes nothing for the one that followed', async (_, outcome) => {
  // Set to the promise's `resolve` below, so that the test decides when the first laying gets its
  // outcome.
  let end = () => {};
  const late = new Promise<void>((resolve) => (end = resolve));
  const left = layWithCopies(request, () => late.then(outcome)).catch(() => undefined);
  // Asked for and lost while the first is still open. Its 5 copies must outlive the late outcome.
  await lay({ extendCopies: 5 }, new TransportFailure(false));
  end();
  await left;
  claimCopies(running, minutesLater(0));
  expect(owedTo('task')).toBe(5);
});

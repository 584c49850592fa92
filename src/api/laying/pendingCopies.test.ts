/*
 * Checks that class copies become due for the right laying, in whatever order replies, failures
 * and task ends arrive. `lay`, `end` and `noneRuns` build steps that act on `pendingCopies`, and
 * `due` then tells which task can order how many copies of which work. The entries outlast a test,
 * so they are cleared before each one.
 */
import { testServer } from '@/api/core/testServer';
import { TransportFailure } from '@/platform/net/http';
import { storage } from '@/platform/storage/storage';
import { followTask, unfollowTask } from './followedTasks';
import { layWithCopies, pendingCopies } from './pendingCopies';

// Only `request` is replaced. `TransportFailure` stays the actual class.
jest.mock('@/platform/net/http', () => ({ ...jest.requireActual('@/platform/net/http'), request: jest.fn() }));

const request = { id: 'work', isQbOrQbr: 2, isAutoMark: 0, autoGenerateClass: true, classId: '35', extendCopies: 30 };
/**
 * Spread over `request`, it changes the work and the number, while the class stays 35.
 */
const other = { id: 'other', extendCopies: 2 };
const noCopies = { autoGenerateClass: false };

/** A laying whose reply is missing, unless it is `answered` by a task. */
const lay =
  (given: Partial<typeof request> = {}, answered?: string) =>
  () =>
    layWithCopies({ ...request, ...given }, () =>
      answered ? Promise.resolve({ maskProgressKey: answered }) : Promise.reject(new TransportFailure(true)),
    ).catch(() => undefined);
/**
 * Without a `qbId` the task has laid nothing, as when it failed: `settle` then removes its entry.
 */
const end = (task: string, qbId?: string) => () =>
  pendingCopies.settle(task, qbId ? { qbId, isQbOrQbr: 2 } : undefined);
const noneRuns = () => pendingCopies.dropUncertain();

/** The copies that can be ordered, by the task that has laid their work. */
const due = () =>
  ['A', 'B'].flatMap((task) => {
    // An entry gets its `mask` when its task ends, so one that still waits is left out.
    const { mask, extendCopies } = pendingCopies.of(task) ?? {};
    return mask ? `${task}: ${extendCopies} ${mask.qbId}` : [];
  });

// `drop` removes what the tasks A and B hold, `dropUncertain` the unanswered rest. The latter does
// nothing while a request is under way or a task is followed, so a test must leave neither behind.
beforeEach(() => {
  testServer({});
  for (const task of ['A', 'B']) pendingCopies.drop(task);
  pendingCopies.dropUncertain();
});

// In the case of the lost laying that is repeated, the end of A gives the unanswered entry its
// `mask`. The repetition keeps that and changes 30 to 5, and as the entry is no longer uncertain,
// `noneRuns` spares it. Had the repetition been answered by B, the `mask` would be cleared until B
// ends.
test.each<[string, (() => unknown)[], string[]]>([
  ['follow their laying', [lay({}, 'A'), end('A', 'work')], ['A: 30 work']],
  ['follow none that has failed', [lay({}, 'A'), end('A')], []],
  ['follow a lost laying', [lay(), end('A', 'work')], ['A: 30 work']],
  ['follow no laying of another work', [lay(), end('A', 'other')], []],
  ['follow no laying of another device, once the school has named none', [lay(), noneRuns, end('A', 'work')], []],
  ['are those that are wanted by now', [lay(), lay({ extendCopies: 5 }), end('A', 'work')], ['A: 5 work']],
  ['are not made when none are wanted by now', [lay(), lay(noCopies), end('A', 'work')], []],
  [
    'follow each of two layings',
    [lay(), lay(other), end('A', 'work'), end('B', 'other')],
    ['A: 30 work', 'B: 2 other'],
  ],
  ['stay when another work gets no answer', [lay(), lay(other, 'B'), end('B', 'other')], ['B: 2 other']],
  [
    'are made for two classes, one after the other',
    [lay({}, 'A'), end('A', 'work'), lay({ extendCopies: 5 }, 'B'), end('B', 'work')],
    ['A: 30 work', 'B: 5 work'],
  ],
  ['don’t follow a laying without copies', [lay(noCopies, 'A'), lay(), end('A', 'work')], []],
  [
    'are those that are wanted by now, also if a lost laying ends before it fails to be repeated',
    [lay(), end('A', 'work'), lay({ extendCopies: 5 }), noneRuns],
    ['A: 5 work'],
  ],
  ['wait for a repeated laying that is answered', [lay(), end('A', 'work'), lay({}, 'B')], []],
])('copies %s', async (_, steps, expected) => {
  // Each step is awaited, so a reply or failure has been dealt with before the next begins.
  for (const step of steps) await step();
  expect(due()).toEqual(expected);
});

// The first `noneRuns` is held back by the followed task A, the second by the request under way.
// So the entry for 30 copies is still there when A ends.
test('the school’s word that nothing runs counts once the app has heard of all ends and replies', async () => {
  followTask({ maskProgressKey: 'A', maskProgressStepType: 1 });
  await lay()();
  noneRuns();
  unfollowTask('A');
  await layWithCopies({ ...request, ...other }, () => {
    noneRuns();
    return Promise.resolve({ maskProgressKey: 'B' });
  });
  end('A', 'work')();
  expect(due()).toEqual(['A: 30 work']);
});

test('copies whose laying gets no answer stay, though another window has heard meanwhile that nothing runs', async () => {
  await layWithCopies(request, () => {
    // Does what another window would do, which can't see the request counted in this one. The
    // failure then has to put the entry back.
    for (const key of storage.keys()) if (key.startsWith('pending_copies')) storage.delete(key);
    return Promise.reject(new TransportFailure(true));
  }).catch(() => undefined);
  end('A', 'work')();
  expect(due()).toEqual(['A: 30 work']);
});

// Neither outcome brings back the 30: a failure finds an entry in place and adds none, and a reply
// goes by the latest entry.
test.each([
  ['fails', () => Promise.reject(new TransportFailure(true))],
  ['is answered', () => Promise.resolve({ maskProgressKey: 'A' })],
])('a laying that was left, and %s late, changes nothing for the one that followed', async (_, outcome) => {
  let answer = () => {};
  const late = new Promise<void>((resolve) => (answer = resolve));
  const left = layWithCopies(request, () => late.then(outcome)).catch(() => undefined);
  await lay({ extendCopies: 5 })();
  answer();
  await left;
  end('A', 'work')();
  expect(due()).toEqual(['A: 5 work']);
});

test('a reply that comes after the end of its task orders no second copies', async () => {
  await layWithCopies(request, () => {
    // Marks B as ended. `layWithCopies` asks for this when the reply arrives and then adds no new
    // entry.
    unfollowTask('B');
    end('B', 'work')();
    expect(due()).toEqual(['B: 30 work']);
    pendingCopies.drop('B');
    return Promise.resolve({ maskProgressKey: 'B' });
  });
  expect(pendingCopies.of('B')).toBeUndefined();
});

/*
 * Tests how useQueryOwnMaskprogress follows tasks: through a laying and its copies under one
 * shared key, and when a task reports no step. Watcher runs the hook and copies its percentage
 * out, the test server answers the requests, and fake time decides how far the polling gets.
 */
import { act, render } from '@testing-library/react';
import { testServer } from '@/api/core/testServer';
import { followsTasks, followTask } from '@/api/laying/followedTasks';
import { useAppQbrToMaskMutation } from '@/api/laying/tasks';
import { registerProviderComponent } from '@/store/Providers';
import { useQueryOwnMaskprogress } from './useQueryOwnMaskprogress';

jest.mock('@/platform/net/http', () => ({ ...jest.requireActual('@/platform/net/http'), request: jest.fn() }));
jest.mock('@/popup/Toast');
jest.mock('@/nav/navigation');

const pass = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds));

let percent: number;
function Watcher() {
  ({ percent } = useQueryOwnMaskprogress().progress);
  return null;
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a school may have one key for all tasks of a teacher, and go on naming it', async () => {
  const task = { maskProgressKey: 'teacher', maskProgressStepType: 1 };
  // The handlers read these at each request, so assigning them moves the server on.
  let [laid, copied] = [3, 3];
  const posted = testServer({
    appQbrToMask: () => task,
    extendQbToClassMask: () => task,
    queryOwnMaskprogress: () => task,
    maskprogress: () => ({ currentStep: laid, mask: { qbId: 'work', isQbOrQbr: 2 } }),
    extendClassMaskprogress: () => ({ extendClassCurrentStep: copied }),
  });
  render(registerProviderComponent(Watcher));
  const lay = () =>
    useAppQbrToMaskMutation.send({ id: 'work', isQbOrQbr: 2, isAutoMark: 0, autoGenerateClass: true, classId: '35' });
  // The second round shows that a key which has already ended can be followed again.
  for (const times of [1, 2]) {
    // A laying at step 3 of 9 gives 33; once it is at 9 and the copies stand at 6, 66 is shown.
    [laid, copied] = [3, 6];
    await act(lay);
    await pass(4000);
    expect(percent).toBe(33);
    laid = 9;
    await pass(15_000);
    expect(posted('extendQbToClassMask')).toHaveLength(times);
    expect(percent).toBe(66);
    copied = 9;
    await pass(4000);
  }
  expect(followsTasks()).toBe(false);
});

test.each([
  ['is over when the school names it no longer', null, false],
  ['waits for its turn while the school names it', { maskProgressKey: 'waiting', maskProgressStepType: 1 }, true],
])('a task without a step %s', async (_, named, isFollowed) => {
  // maskprogress has no answer here, so the task stays without a step. It is kept at 8 s, within
  // the 10 s allowed for a start, and by 20 s it depends on whether the school still names it.
  testServer({ queryOwnMaskprogress: () => named });
  followTask({ maskProgressKey: named?.maskProgressKey ?? 'forgotten', maskProgressStepType: 1 });
  render(registerProviderComponent(Watcher));
  await pass(8000);
  expect(followsTasks()).toBe(true);
  await pass(12_000);
  expect(followsTasks()).toBe(isFollowed);
});

/*
 * Tests when the class copies that follow a finished laying are asked from the server: after a
 * class is chosen, after a session is interrupted, and after a reply was lost. Each test renders
 * MaskProgress and MaskTask together against a test server, moves fake time, and then looks at the
 * extendQbToClassMask requests posted so far.
 */
import { act, render } from '@testing-library/react';
import { testServer } from '@/api/core/testServer';
import { pendingCopies } from '@/api/laying/pendingCopies';
import { useParams } from '@/nav/useParams';
import { registerProviderComponent } from '@/store/Providers';
import { changeChoice, raiseSession } from '@/store/session';
import { chooseClass } from './ChooseClass';
import { MaskProgress } from './MaskProgress';
import MaskTask from './MaskTask';

// The rest of the http module stays real; request alone is a mock.
jest.mock('@/platform/net/http', () => ({ ...jest.requireActual('@/platform/net/http'), request: jest.fn() }));
jest.mock('@/nav/useParams');
jest.mock('@/popup/Toast');
jest.mock('./ChooseClass');

const work = { qbId: 'work', isQbOrQbr: 2 };
/**
 * The async form lets promises settle between timers, which the mix of requests and delays in
 * orderCopies needs.
 */
const pass = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds));

const Screens = () => (
  <>
    <MaskProgress />
    <MaskTask />
  </>
);

/** Opens the screen of a laying that is done, over the home page, which sees to the copies. */
async function openLaid(maskProgressKey: string, classId?: string) {
  const posted = testServer({
    maskprogress: () => ({ currentStep: 9, mask: work }),
    extendQbToClassMask: () => ({ maskProgressKey: 'copies' }),
  });
  jest.mocked(useParams).mockReturnValue({ maskProgressKey, autoGenerateClass: true, classId, extendCopies: 1 });
  const { unmount } = render(registerProviderComponent(Screens));
  await pass(100);
  return { extensions: () => posted('extendQbToClassMask'), unmount };
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('copies for which no class was named ask for one', async () => {
  const { extensions } = await openLaid('without class');
  // The mocked chooser shows nothing, so the test calls the submit that MaskTask gave it. The
  // order then waits 3000 ms: nothing is posted after 2900, one request after 3100.
  act(() => jest.mocked(chooseClass).mock.lastCall![0].submit('35'));
  await pass(2900);
  expect(extensions()).toEqual([]);
  await pass(200);
  expect(extensions()).toEqual([{ ...work, classId: '35', extendCopies: 1 }]);
});

test.each([
  ['under the next login', raiseSession],
  ['in the next school', () => changeChoice(() => Promise.resolve())],
])('copies are not asked for %s, and follow when their teacher is back', async (where, leave) => {
  const laying = `interrupted ${where}`;
  pendingCopies.add({ workId: 'work', laying, organId: 'school', classId: '35' });
  const before = await openLaid(laying, '35');
  // Not awaited: the session changes about 100 ms after opening, long before the 3000 ms rest of
  // an order is over.
  void leave();
  await pass(4000);
  expect(before.extensions()).toEqual([]);
  before.unmount();

  const after = await openLaid(laying, '35');
  await pass(4000);
  expect(after.extensions()).toEqual([{ ...work, classId: '35' }]);
});

test.each([
  ['follow the laying whose reply was lost', 'work', [{ ...work, classId: '35', extendCopies: 2 }]],
  ['wait for their own work', 'other', []],
])('copies that were asked for %s', async (_, workId, expected) => {
  const laying = `unanswered ${workId}`;
  // The record names no laying. A finished work whose qbId equals its workId takes it up, and the
  // record's extendCopies of 2 is sent, not the 1 of the route.
  pendingCopies.add({ workId, isUnanswered: true, organId: 'school', classId: '35', extendCopies: 2 });
  const { extensions } = await openLaid(laying, '35');
  await pass(4000);
  expect(extensions()).toEqual(expected);
});

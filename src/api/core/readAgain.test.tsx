/*
 * Checks when a list is read again after a failure, an invalidation or a change by the user, and
 * what the screen shows in the end. Hooks made by `read` and `readPages` run on the app's own
 * `queryClient`, `testServer` answers in place of the network, and `invalidate` or `write` sets
 * off the new reads. `testServer` empties the cache and signs a teacher in, so it comes before a
 * hook is rendered. Where moments matter, the clock is faked and moved by `pass`, and times are
 * seconds since the test's start or since the invalidation.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook } from '@testing-library/react';
import type { PropsWithChildren } from 'react';
import { delay } from '@/domain/time/time';
import { Toast } from '@/popup/Toast';
import { invalidate, queryClient } from '@/store/queryClient';
import { read, readPages } from './read';
import { testServer } from './testServer';
import { write } from './write';

// The rest of the module stays real, so that code which asks for `TransportFailure` still meets
// the true class.
jest.mock('@/platform/net/http', () => ({ ...jest.requireActual('@/platform/net/http'), request: jest.fn() }));

const wrapper = ({ children }: PropsWithChildren) => (
  <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
);
/**
 * Moves the faked clock inside `act`, so that the hook has been drawn with the outcome before the
 * next line looks at it.
 */
const pass = (seconds: number) => act(() => jest.advanceTimersByTimeAsync(seconds * 1000));

afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

// The pauses double from 1 to 16 seconds and then stay at 30: 31 + 30 = 61, and so on. Without
// `untilRead` the eighth refusal is the last, and the old data stays. The server gives in at the
// ninth request, which only the second row reaches, at 121.
test.each([
  ['that has changed is read again a few times', {}, [0, 1, 3, 7, 15, 31, 61, 91], 'old'],
  [
    'that the pens go by is read again until it succeeds',
    { untilRead: true },
    [0, 1, 3, 7, 15, 31, 61, 91, 121],
    'new',
  ],
])('a list %s, and its failure is told once', async (_, options, expected, left) => {
  jest.useFakeTimers();
  let answer = () => 'old';
  testServer({ queryList: () => answer() });
  const told = jest.spyOn(Toast, 'error').mockImplementation(() => undefined);
  const useList = read<string>({ path: '/queryList', ...options });
  const { result } = renderHook(() => useList(), { wrapper });
  await pass(1);

  const start = Date.now();
  const asked: number[] = [];
  answer = () => {
    asked.push((Date.now() - start) / 1000);
    if (asked.length < 9) throw new Error('系统繁忙');
    return 'new';
  };
  invalidate('/queryList');
  // Ten minutes go far beyond the last expected read, so that one too many would show up in
  // `asked`.
  await pass(600);
  expect(asked).toEqual(expected);
  expect(told).toHaveBeenCalledTimes(1);
  expect(result.current.data).toBe(left);
});

// The full path, its last segment and the read's own key all find the same query. The two posts
// are the first read and the one after `invalidate`.
test.each(['/any/queryList', 'queryList', 'own_list'])('a list is read again by the name %s', async (name) => {
  const posted = testServer({});
  const useList = read({ path: '/any/queryList', key: ['own_list'] });
  renderHook(() => useList(), { wrapper });
  await act(() => Promise.resolve());
  await act(async () => invalidate(name));
  expect(posted('queryList')).toHaveLength(2);
});

// `follows` is how many seconds the server's list lags behind a change. With a lag of 1 and a
// change at 10, the read at 10 still counts 0 changes, so another comes at 12 and counts 1. A
// second change at 11 puts that off to 13, when both are in. The last row shows that the two
// seconds run from the change, not from the opening at 10.5.
test.each([
  ['at once is asked for once more', { follows: 0, opened: 0, changed: [10], expected: [0, 10] }],
  ['a moment later is asked for twice', { follows: 1, opened: 0, changed: [10], expected: [0, 10, 12] }],
  [
    'one by one is asked for until it has both',
    { follows: 1, opened: 0, changed: [10, 11], expected: [0, 10, 11, 13] },
  ],
  ['a moment after it was opened is read again', { follows: 1, opened: 10.5, changed: [10], expected: [10.5, 12] }],
])('a list that follows the user’s changes %s', async (_, { follows, opened, changed, expected }) => {
  jest.useFakeTimers();
  const start = Date.now();
  const now = () => (Date.now() - start) / 1000;
  const asked: number[] = [];
  testServer({
    queryList() {
      asked.push(now());
      // The address of a file may be signed anew in each reply.
      return { changes: changed.filter((at) => now() >= at + follows).length, url: `/a.pdf?Signature=${asked.length}` };
    },
  });
  const awaited = jest.spyOn(Toast, 'loading');
  const useList = read<{ changes: number }>({ path: '/queryList' });
  const change = write({ path: '/change', refresh: ['/queryList'] });

  let shown: ReturnType<typeof renderHook<ReturnType<typeof useList>, unknown>> | undefined;
  // Sorted, since the list may be opened after the change, as at 10.5 after 10, and `pass` can
  // only move the clock forward.
  for (const at of [...new Set([opened, ...changed])].sort((one, other) => one - other)) {
    await pass(at - now());
    if (at === opened) shown = renderHook(() => useList(), { wrapper });
    if (changed.includes(at)) await act(() => change.send());
  }
  await pass(60);
  expect(asked).toEqual(expected);
  expect(shown!.result.current.data?.changes).toBe(changed.length);
  // Nobody has asked for the last read.
  expect(awaited).toHaveBeenCalledTimes(follows ? expected.length - 1 : expected.length);
});

type Step = [at: number, step: 'open' | 'leave' | 'change'];

// The change is sent at 10 in each row, and the server knows of it `follows` seconds later. In the
// second row the answer at 10.5 differs from the one kept since 0, yet lacks the user's change,
// which is in from 11 on: a different answer is no proof that the change has arrived.
test.each<[when: string, school: { replyTime: number; follows: number; processing?: number }, steps: Step[]]>([
  [
    'was just being read for the first time',
    { replyTime: 1, follows: 0 },
    [
      [9.5, 'open'],
      [10, 'change'],
    ],
  ],
  [
    'was left a while ago, and changed by others since',
    { replyTime: 0, follows: 1 },
    [
      [0, 'open'],
      [1, 'leave'],
      [10, 'change'],
      [10.5, 'open'],
    ],
  ],
  [
    'is read slowly',
    { replyTime: 6, follows: 3, processing: 4000 },
    [
      [0, 'open'],
      [10, 'change'],
    ],
  ],
])('a list shows the user’s change also when it %s', async (_, { replyTime, follows, processing }, steps) => {
  jest.useFakeTimers();
  const start = Date.now();
  const now = () => (Date.now() - start) / 1000;
  testServer({
    async queryList() {
      // Settled before the delay, so a slow reply tells how things stood when it was asked for.
      // `byOthers` goes up every five seconds without the user's doing.
      const answer = { isChanged: now() >= 10 + follows, byOthers: Math.floor(now() / 5) };
      await delay(replyTime * 1000);
      return answer;
    },
  });
  const useList = read<{ isChanged: boolean }>({ path: '/queryList' });
  const change = write({ path: '/change', refresh: ['/queryList'], processing });
  let shown: ReturnType<typeof renderHook<ReturnType<typeof useList>, unknown>> | undefined;
  for (const [at, step] of steps) {
    await pass(at - now());
    if (step === 'open') shown = renderHook(() => useList(), { wrapper });
    else if (step === 'leave') shown!.unmount();
    else await act(() => change.send());
  }
  await pass(20);
  expect(shown!.result.current.data?.isChanged).toBe(true);
});

test('what was deleted leaves a list that follows late, though the user has scrolled on meanwhile', async () => {
  jest.useFakeTimers();
  let rows = Array.from({ length: 15 }, (_, id) => ({ id }));
  testServer({
    queryList: ({ pageNumber }) => rows.slice((Number(pageNumber) - 1) * 10, Number(pageNumber) * 10),
    // The reply comes at once, but the row goes a second later. The read right after the write
    // still gets id 0, and so does the list when the next page is fetched half a second on; only a
    // later read can drop it.
    delete: () => void setTimeout(() => (rows = rows.slice(1)), 1000),
  });
  const useList = readPages<{ id: number }>({ path: '/queryList' });
  const { result } = renderHook(() => useList(), { wrapper });
  await pass(1);
  await act(() => write({ path: '/delete', refresh: ['/queryList'] }).send());
  await pass(0.5);
  await act(() => result.current.fetchNextPage());
  await pass(5);
  expect(result.current.list.map(({ id }) => id)).toEqual(rows.map(({ id }) => id));
});

test('the next page goes before the quiet second reading of the others, which still comes', async () => {
  jest.useFakeTimers();
  let rows = Array.from({ length: 25 }, (_, id) => ({ id }));
  const posted = testServer({
    async queryList({ pageNumber }) {
      const page = rows.slice((Number(pageNumber) - 1) * 10, Number(pageNumber) * 10);
      await delay(1000);
      return page;
    },
    delete: () => void setTimeout(() => (rows = rows.slice(1)), 3000),
  });
  const useList = readPages<{ id: number }>({ path: '/queryList' });
  const { result } = renderHook(() => useList(), { wrapper });
  await pass(1.1);
  const isReady = () => !result.current.isFetching;
  // The promise is not awaited: the reply needs a second of faked time, which passes only with the
  // next `pass`.
  const readNext = () => act(async () => void result.current.fetchNextPage());
  expect(isReady()).toBe(true);
  await readNext();
  await pass(1.1);

  await act(() => write({ path: '/delete', refresh: ['/queryList'] }).send());
  await pass(1.5);
  expect(isReady()).toBe(false);
  await pass(1.2);
  // The quiet second reading is under way by now, but `isFetching` leaves it out, so a screen may
  // ask for the next page.
  expect(isReady()).toBe(true);
  await readNext();
  await pass(1.1);
  expect(result.current.list).toHaveLength(25);
  await pass(5);
  expect(result.current.list.map(({ id }) => id)).toEqual(rows.map(({ id }) => id));
  // Page 1, then page 2 on scrolling; both again after the write; page 1 of the quiet reading,
  // which is broken off for page 3; then the quiet reading anew, with all three pages.
  expect(posted('queryList').map(({ pageNumber }) => pageNumber)).toEqual([1, 2, 1, 2, 1, 3, 1, 2, 3]);
});

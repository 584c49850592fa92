/*
 * Plays renewals through on a fake clock, counted in seconds since the screen was opened. An
 * answer takes 3 seconds and the pause after it 4, so with nothing in the way the server is asked
 * at 0, 7, 14 and so on. `open` returns at second 4, and each `pass` goes on from there.
 */
import { focusManager, QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook } from '@testing-library/react';
import type { PropsWithChildren } from 'react';
import { delay } from '@/domain/time/time';
import { queryClient } from '@/store/queryClient';
import { getQueryKeys } from './queryKeys';
import { testServer } from './testServer';
import { fetchPostQuery } from './usePostQuery';
import { fetchRenewed, useRenewedQuery } from './useRenewedQuery';

jest.mock('@/platform/net/http', () => ({ ...jest.requireActual('@/platform/net/http'), request: jest.fn() }));

const wrapper = ({ children }: PropsWithChildren) => (
  <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
);
/**
 * The async form lets promises run between timers: an answer must have arrived before the pause
 * after it can start.
 */
const pass = (seconds: number) => act(() => jest.advanceTimersByTimeAsync(seconds * 1000));
const boxes = { path: '/queryBoxes' };

/** Opens a screen that shows an answer; each takes 3 seconds, and is what `answers` gives by then. */
async function open(answers: () => unknown, given: object = {}) {
  jest.useFakeTimers();
  const start = Date.now();
  const asked: number[] = [];
  testServer({
    async queryBoxes() {
      asked.push(Math.round((Date.now() - start) / 1000));
      await delay(3000);
      return answers();
    },
  });
  const screen = renderHook((isInUse: boolean) => useRenewedQuery({ ...boxes, ...given }, 4000, isInUse), {
    wrapper,
    initialProps: true,
  });
  await pass(4);
  return { asked, ...screen };
}

afterEach(() => jest.useRealTimers());

test('an answer is renewed as long as it is on show, and after a failure the known one is good enough', async () => {
  let answers = () => 'old';
  const { asked, result, unmount } = await open(() => answers());
  answers = () => {
    throw new Error('系统繁忙');
  };
  await pass(7);
  // At second 11 the request of second 7 has failed. The answer of second 3 is 8 seconds old,
  // within the 20, so the cache gives it without a request.
  expect(await fetchPostQuery({ ...boxes, staleTime: 20_000 })).toBe('old');
  answers = () => 'new';
  await pass(7);
  expect(result.current.data).toBe('new');
  // Hidden from second 18 to 78, which clears the timer due at 21. The answer of second 17 is then
  // older than the pause, so the next request goes out at once.
  act(() => focusManager.setFocused(false));
  await pass(60);
  act(() => focusManager.setFocused(undefined));
  await pass(1);
  unmount();
  await pass(60);
  expect(asked).toEqual([0, 7, 14, 78]);
});

test('an answer that is out of use rests, is renewed as soon as it is used again, and asked for no second time meanwhile', async () => {
  const answers = ['old', 'new', 'newer'];
  const { asked, rerender, unmount } = await open(() => answers.shift());
  rerender(false);
  await pass(56);
  rerender(true);
  await pass(1);
  // At second 61 the known answer is 58 seconds old, but the renewal sent at 60 is under way. Its
  // answer is waited for until 63, so `asked` gets no 61.
  const built = fetchRenewed({ ...boxes, staleTime: 20_000 });
  await pass(7);
  expect(await built).toBe('new');
  unmount();
  expect(asked).toEqual([0, 60, 67]);
});

test('a list that is empty by now is one', async () => {
  const answers = [['first'], null];
  const { result } = await open(() => answers.shift(), { isList: true });
  expect(result.current.data).toEqual(['first']);
  await pass(7);
  expect(result.current.data).toEqual([]);
});

test('what is saved while it is read stands until it is read again', async () => {
  const answers = ['old', 'old', 'saved and more'];
  const { result } = await open(() => answers.shift()!);
  await pass(4);
  // Second 8 lies between the request of second 7 and its answer at 10. That answer is dropped,
  // since the query's state has changed, and the next one arrives at 13.
  act(() => void queryClient.setQueryData(getQueryKeys(boxes), 'saved'));
  await pass(3);
  expect(result.current.data).toBe('saved');
  await pass(3);
  expect(result.current.data).toBe('saved and more');
});

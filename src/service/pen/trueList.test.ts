/*
 * Checks, on fake timers, how long a list of pens is waited for and when the wait ends without
 * one. Each case hands a scripted read to `listFrom`, which lets the time pass and reports what
 * came of it.
 */
import { TransportFailure } from '@/platform/net/http';
import { raiseSession } from '@/store/session';
import { trueList } from './trueList';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const pens = ['pen'];
/**
 * The third argument of setTimeout is passed to `resolve`, so the promise yields `pens`.
 */
const after = (seconds: number) => new Promise<string[]>((resolve) => setTimeout(resolve, seconds * 1000, pens));
const refused = () => Promise.reject({ status: 1, errMsg: '系统繁忙' });

/** Calls `read` with the number of the question; gives the list, the seconds that it took, and how often it asked. */
async function listFrom(read: (question: number) => Promise<string[]>) {
  const start = Date.now();
  let questions = 0;
  const listed = trueList(() => read(++questions)).then((list) => ({ list, seconds: (Date.now() - start) / 1000 }));
  // Outlasts the slowest read, 60 seconds. The seconds reported are taken when the list settles,
  // not here.
  await jest.advanceTimersByTimeAsync(61_000);
  return { ...(await listed), questions };
}

test.each<[string, (question: number) => Promise<string[]>, number, string[] | undefined]>([
  ['the school answers', () => after(14), 14, pens],
  ['a busy school answers after all', (question) => (question > 2 ? after(1) : refused()), 5, pens],
  ['there is no network', () => Promise.reject(new TransportFailure(false)), 0, undefined],
  ['no answer has come for long', () => after(60), 15, undefined],
  ['it was refused for long', refused, 14, undefined],
])('a list of pens is waited for until %s', async (_, read, seconds, expected) => {
  expect(await listFrom(read)).toMatchObject({ list: expected, seconds });
});

test('whoever signs in next asks for no list of the one who left', async () => {
  // The session changes while the refused read still waits to be repeated, so the count must stay
  // at 1.
  setTimeout(raiseSession, 1000);
  expect(await listFrom(refused)).toMatchObject({ questions: 1 });
});

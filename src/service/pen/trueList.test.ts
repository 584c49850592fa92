import { trueList } from './trueList';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const after = <T>(seconds: number, value: T) => new Promise<T>((resolve) => setTimeout(resolve, seconds * 1000, value));

test.each([
  ['the school answers', () => after(14, ['pen']), 14, ['pen']],
  ['it can’t be read', () => Promise.reject(new Error('offline')), 0, undefined],
  ['no answer has come for long', () => after(60, ['pen']), 15, undefined],
])('a list of pens is waited for until %s', async (_, read, seconds, expected) => {
  const start = Date.now();
  const taken = jest.fn();
  void trueList(read()).then((list) => taken(list, (Date.now() - start) / 1000));
  await jest.advanceTimersByTimeAsync(61_000);
  expect(taken).toHaveBeenCalledWith(expected, seconds);
});

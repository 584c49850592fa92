/*
 * Lets reads, changes of the choice and a new session cross each other, and checks which answers
 * still count and which end as `OutdatedAnswer`.
 */
import { changeChoice, inOneChoice, OutdatedAnswer, raiseSession } from './session';

test('no answer is good that a change of the child in use has crossed', async () => {
  const read = () => inOneChoice(async () => 'answer');
  const change = async () => undefined;
  // All three start at once, in this order: the first read is crossed by the change, the last
  // finds it under way.
  const [before, , during] = await Promise.allSettled([read(), changeChoice(change), read()]);
  const outdated = { status: 'rejected', reason: expect.any(OutdatedAnswer) };
  expect([before, during]).toEqual([outdated, outdated]);
  expect(await read()).toBe('answer');
});

test('a change that gets no answer holds up its own login, and not the next', async () => {
  const ended = jest.fn();
  const read = () => inOneChoice(async () => 'answer');
  changeChoice(() => new Promise(() => undefined));
  const waiting = read().catch(ended);
  // A turn of the timer lets the pending promise callbacks run first.
  await new Promise((resolve) => setTimeout(resolve));
  expect(ended).not.toHaveBeenCalled();
  raiseSession();
  expect(await read()).toBe('answer');
  expect(await changeChoice(async () => 'changed')).toBe('changed');
  await waiting;
  expect(ended).toHaveBeenCalledWith(expect.any(OutdatedAnswer));
});

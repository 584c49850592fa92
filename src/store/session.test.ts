import { changeChoice, inOneChoice, OutdatedAnswer } from './session';

test('no answer is good that a change of the child in use has crossed', async () => {
  const read = () => inOneChoice(async () => 'answer');
  const change = async () => undefined;
  const [before, , during] = await Promise.allSettled([read(), changeChoice(change), read()]);
  const outdated = { status: 'rejected', reason: expect.any(OutdatedAnswer) };
  expect([before, during]).toEqual([outdated, outdated]);
  expect(await read()).toBe('answer');
});

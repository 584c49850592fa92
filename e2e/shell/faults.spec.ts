/*
 * Provokes two faults from within the page, an uncaught error and a request to a path the school
 * does not know, checks that both are noticed, and then declares them expected.
 */
import { expect, test } from '../fixtures';

test('journeys notice an uncaught error and a path that the school lacks', async ({ device, school, faults }) => {
  await school.givePens();
  await device.openAsParent('陈静', { child: '小红' });
  await expect(device.text('小红', false).first()).toBeVisible();
  await device.page.evaluate(async () => {
    await fetch('/oew/api/nowhere', { method: 'POST' });
    // Thrown from a timer, the error escapes the evaluated function; thrown directly, it would
    // reject `evaluate` here and never be uncaught.
    setTimeout(() => {
      throw new Error('Thrown on purpose');
    });
  });
  await expect.poll(faults.unexpected).toEqual([expect.stringContaining('Thrown on purpose')]);
  expect(await school.control('unknown')).toEqual(['/nowhere']);
  faults.expect('Thrown on purpose');
  faults.expect('/nowhere');
});

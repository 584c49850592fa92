/** @jest-environment node */
import { Sessions } from '../../stores/session';

/**
 * The tests move a fake clock by hand, so these two times are milliseconds that pass without any
 * waiting.
 */
const renewAfter = 1000;
const refuseAfter = 500;

// The fake clock has to be running before a test builds its Sessions, since begin and later calls
// are timed by it.
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

it('renews an old token once for all its calls, and refuses it some time after the new one was used', () => {
  const sessions = new Sessions({ renewAfter, refuseAfter });
  const old = sessions.begin('teacher', 'u1');
  expect(sessions.successorOf(old)).toBeUndefined();

  jest.advanceTimersByTime(renewAfter);
  const successor = sessions.successorOf(old);
  expect(successor).toBeTruthy();
  expect(sessions.successorOf(old)).toBe(successor);

  // As long as nobody has received the successor, the old token has to do.
  jest.advanceTimersByTime(100 * refuseAfter);
  expect(sessions.find(old)).toBeDefined();

  // Looking up the successor is its first use and starts the countdown of the old token. That
  // token is still found 499 ms later and is gone at 500.
  expect(sessions.find(successor)).toBe(sessions.find(old));
  jest.advanceTimersByTime(refuseAfter - 1);
  expect(sessions.find(old)).toBeDefined();
  jest.advanceTimersByTime(1);
  expect(sessions.find(old)).toBeUndefined();
  expect(sessions.find(successor)).toBeDefined();
});

/*
 * Moves a fake clock past the socket's time limits and checks which sockets the app then has.
 */
import { connect, sockets } from './testSocket';

beforeEach(connect);

test('after a longer time away the app opens a new socket, in the place of one that may be dead', () => {
  const awayFor = (time: number) => {
    jest.setSystemTime(Date.now() + time);
    jest.advanceTimersByTime(2000);
    return sockets.map(({ readyState }) => readyState);
  };
  expect(awayFor(60_000)).toEqual([1]);
  // The next check finds 103 seconds gone since the last, over the limit of 100.
  expect(awayFor(101_000)).toEqual([3, 1]);
  expect(awayFor(0)).toEqual([3, 1]);
});

test('a socket that doesn’t come to open is given up', () => {
  sockets[0]!.readyState = 0;
  jest.advanceTimersByTime(24_000);
  expect(sockets).toHaveLength(2);
});

import { connect, sockets } from '../testSocket';
import { changeScreen } from './changes';

beforeEach(connect);

test('a change that a dead socket swallowed goes out once more with a new one, and one that was heard does not', () => {
  const change = { method: 'serveraddOwnScreenStudent', screenDomain: {} } as const;
  const goOn = () => jest.advanceTimersByTime(14_000);
  const changes = () => sockets.map(({ sent }) => sent.filter((frame) => frame.includes(change.method)).length);
  sockets[0]!.onopen?.();
  goOn();
  changeScreen(change);
  sockets[0]!.onmessage?.({ data: JSON.stringify({ method: 'clientqueryOwnMonitorScreenMsgs' }) });
  goOn();
  expect(changes()).toEqual([1]);

  changeScreen(change);
  goOn();
  sockets[1]!.onopen?.();
  expect(changes()).toEqual([2, 1]);
  // Refused by the school, it needs no third socket.
  goOn();
  expect(changes()).toEqual([2, 1]);
});

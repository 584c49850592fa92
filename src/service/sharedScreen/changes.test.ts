import type { ScreenDomain } from '@/domain/lessons/screen';
import { request } from '@/platform/net/http';
import { tellLogout } from '@/store/session';
import { connect, sockets } from '../testSocket';
import { changeScreen, changeScreenIf, noteRecord } from './changes';

jest.mock('@/platform/net/http', () => ({ ...jest.requireActual('@/platform/net/http'), request: jest.fn() }));
const answerReads = (reply: object) =>
  jest.mocked(request).mockResolvedValue({ status: 200, text: JSON.stringify(reply), header: () => null });
const schoolHas = (data: ScreenDomain) => answerReads({ status: 0, data });

const change = { method: 'serveraddOwnScreenStudent', screenDomain: {} } as const;
const before = { classId: '35', screenStrokeDomains: [{ id: 'li', showType: 1, pageId: 7 }] };
const goOn = (time = 14_000) => jest.advanceTimersByTimeAsync(time);
const changes = () => sockets.map(({ sent }) => sent.filter((frame) => frame.includes(change.method)).length);

beforeEach(async () => {
  await connect();
  schoolHas(before);
  noteRecord(before);
  sockets[0]!.onopen?.();
  await goOn();
});
afterEach(() => tellLogout(Promise.resolve()));

test('a change that a dead socket swallowed goes out once more with a new one, and one that was heard does not', async () => {
  changeScreen(change);
  sockets[0]!.onmessage?.({ data: JSON.stringify({ method: 'clientqueryOwnMonitorScreenMsgs' }) });
  await goOn();
  expect(changes()).toEqual([1]);

  changeScreen(change);
  await goOn();
  sockets[1]!.onopen?.();
  await goOn(0);
  expect(changes()).toEqual([2, 1]);
  // Refused by the school, it needs no third socket.
  await goOn();
  expect(changes()).toEqual([2, 1]);
});

test.each<[what: string, isSent: boolean, now: ScreenDomain]>([
  ['another page', true, { ...before, screenStrokeDomains: [{ id: 'li', showType: 1, pageId: 8 }] }],
  ['another class', false, { ...before, classId: '34' }],
  ['another student', false, { ...before, screenStrokeDomains: [{ id: 'wang', showType: 1 }] }],
])('with %s on show by now, a lost change goes out: %s', async (_, isSent, now) => {
  sockets[0]!.readyState = 3;
  changeScreen(change);
  schoolHas(now);
  await goOn(2000);
  sockets[1]!.onopen?.();
  await goOn(0);
  expect(changes()).toEqual([0, isSent ? 1 : 0]);
});

test.each([
  [true, ['serveraddOwnScreenStudent']],
  [false, ['serverdeleteOwnScreenStudents']],
])('with a later question wanted: %s, those taken off go out as %j', async (isWanted, methods) => {
  sockets[0]!.readyState = 3;
  changeScreen({ method: 'serverdeleteOwnScreenStudents', screenDomain: { ids: ['li'] } });
  changeScreen(change, { isWanted: () => isWanted });
  await goOn(2000);
  sockets[1]!.onopen?.();
  await goOn(0);
  expect(sockets[1]!.sent.map((frame) => /server\w+Screen\w+/.exec(frame)![0])).toEqual(methods);
});

test('what may not be wanted waits until the record can be read', async () => {
  answerReads({ status: 1 });
  changeScreenIf(({ classId }) => classId === '35', change);
  await goOn(1000);
  expect(changes()).toEqual([0]);
  schoolHas(before);
  await goOn();
  expect(changes()).toEqual([1]);
});

/** @jest-environment node */
import { WebSocket } from 'ws';
import { studentId } from '../../seed/classes';
import { organIds } from '../../seed/organs';
import { startSchool, type RunningSchool } from '../../server/startSchool';
import { TestDevice } from '../../testDevice';

let school: RunningSchool;
// void makes the hook return nothing, where the bare assignment would return the school.
beforeAll(async () => void (school = await startSchool()));
// One school serves all tests, so what a test ordered or logged has to be cleared before the next.
// The empty object is needed, as control sends a POST only when it has a body.
beforeEach(() => control('reset', {}));
afterAll(() => school.close());

async function control<T>(call: string, body?: object): Promise<T> {
  const method = body ? 'POST' : 'GET';
  return (await (
    await fetch(`${school.address}/control/${call}`, { method, body: body && JSON.stringify(body) })
  ).json()) as T;
}

const subjects = '/osmdb/organPrimary/queryOrganSubjects';
/**
 * The default is made anew at each call, so every ask() without a device comes from a fresh one
 * that is not signed in.
 */
const ask = (device = new TestDevice(school)) => device.post(subjects, { organId: organIds.first });

it('logs the requests since the reset as they came', async () => {
  await new TestDevice(school).post('/smsLogin', 'mobile=1&smsCode=2');
  await ask();
  // Exactly two entries are expected, so calls to the control door, such as the reset before, must
  // not be in the log. A text body is logged as it is, and an object as an object.
  expect(await control('requests')).toMatchObject([
    { path: '/smsLogin', body: 'mobile=1&smsCode=2' },
    { path: subjects, body: { organId: organIds.first } },
  ]);
});

it('replies as ordered, as often as ordered', async () => {
  // Without a number of times the order holds for one reply, and the second ask gets the usual
  // answer.
  await control('next', { path: subjects, reply: { status: 1, errMsg: '服务繁忙' } });
  expect(await ask()).toEqual({ status: 1, errMsg: '服务繁忙' });
  expect(await ask()).toMatchObject({ status: 0 });
});

it('loses every second reply of any path, after the call was carried out', async () => {
  const device = await new TestDevice(school).signIn('13800000001', organIds.first);
  // Ordered after the sign-in, which would otherwise count. The replies then run: 甲 arrives, 乙 is
  // lost, and the query at the end arrives.
  await control('next', { path: '*', drop: true, every: 2, times: 2 });
  const rename = (name: string) => device.post('/osmdb/userRest/updateOwnUser', { name });
  // The first rename is awaited inside the list, so that 乙 is surely the second request and the
  // one that loses its reply. The name read afterwards is 乙, so the call itself had taken effect.
  const outcomes = await Promise.allSettled([await rename('甲'), rename('乙')]);
  expect(outcomes.map(({ status }) => status)).toEqual(['fulfilled', 'rejected']);
  expect(await device.get('/osmdb/userRest/queryLoginUserByUserId')).toMatchObject({ name: '乙' });
});

it('pushes to the sockets of a user, who may change the child in use over them', async () => {
  const device = await new TestDevice(school, 'parent').signIn('13900000001');
  const socket = new WebSocket(`${school.address.replace('http', 'ws')}/websocket/wsMessage/${device.token}`);
  await new Promise((resolve) => socket.once('open', resolve));
  // Listens before the push is ordered, or the message could arrive unheard.
  const received = new Promise((resolve) => socket.once('message', (data) => resolve(JSON.parse(String(data)))));
  const message = { method: 'clientrefreshRest', rest: 'queryXquserOwnOrgan' };
  expect(await control('push', { user: '13900000001', message })).toEqual({ devices: 1 });
  expect(await received).toEqual(message);

  const child = () => device.get<{ student?: { name: string } }>('/xqdb/xqUserStudent/xqUserHasStudentInCache');
  const choose = (id: string) => socket.send(`method=serverchangeStudentId&studentId=${id}`);
  choose(studentId(organIds.second, 21, 6));
  choose(studentId(organIds.first, 35, 12));
  // The choices get no reply to wait for. Frames on one socket arrive in order, so the pong to a
  // ping sent after them shows that both were received; the later choice counts.
  await new Promise((resolve) => socket.once('pong', resolve).ping());
  expect(await child()).toMatchObject({ student: { name: '小红' } });
  socket.close();
});

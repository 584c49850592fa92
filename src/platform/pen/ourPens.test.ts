/*
 * Drives the pens end to end: the tests call `ourPens` as the app would and emit the desk's
 * messages as a pen would, while login, intake and store run for real. Results are read from three
 * places: point counts per owner, the calls recorded by the mocked `tell`, and those of the mocked
 * `sayToDesk`. Login and stored points outlast a single test, so `count` gives each one fresh
 * names and a fresh pen. The helpers work on whichever pen `mac` holds at the moment, and numbers
 * in `last` follow the order in which runs are created, not the order in which they are handed in.
 */
import { waitFor } from '@testing-library/react';
import { delay } from '@/domain/time/time';
import { request } from '@/platform/net/http';
import type { SmartPenEvent } from './contract';
import { tell } from './events';
import { deskSays, sayToDesk } from './link/desk';
import { ourPens } from './ourPens';
import { store } from './store/inbox';
import { pointDisk } from './store/pointDisk';
import { numbersOfPen, waitingFor, writingOn } from './store/pointStore';
import { recordOf } from './store/strokeRecord';

// `deskSays` stays real, so that a test can emit on it and reach the intake; only what goes to the
// desk is caught, as that is where a pen hears that its points are stored.
jest.mock('./link/desk', () => ({ ...jest.requireActual<object>('./link/desk'), sayToDesk: jest.fn() }));
jest.mock('./events', () => ({ ...jest.requireActual<object>('./events'), tell: jest.fn() }));
// The path must not be empty: an empty one tells the app of a number that couldn't be drawn.
jest.mock('./drawing/pictures', () => ({ numberPicture: async () => 'number.jpg' }));
jest.mock('./deleteLater');
jest.mock('@/platform/net/http', () => ({ request: jest.fn() }));
jest.mock('@/platform/logs/logs', () => ({ writeStream: jest.fn() }));

const sheet = 1201;
const zhangsSheet = 1251;
const lisSheet = 1252;
const sharedSheet = 1301;
const numberField = 922;
const taken = { status: 200, text: '{"status":0}', header: () => null };
const server = jest.mocked(request);

let count = 0;
let mac = '';
/** The number of each pen's last point. */
const last = new Map<string, number>();
/** Every test has people and a pen of its own. */
const named = (name: string) => `${name} ${count}`;

/** `holders`: of pens, by name. */
function signIn(name: string, token = `token of ${name}`, holders = { [mac]: name }) {
  // An empty name stays empty, so `signIn('')` hands over neither account nor token, which ends
  // the login.
  const account = name && named(name);
  // This page alone doesn't tell the student: class 34 makes it ben's, class 35 carl's.
  const classPages = { [`${sharedSheet}-5`]: { 34: named('ben'), 35: named('carl') } };
  const numberPages = [`${numberField}-5`];
  ourPens.setAccount!(account);
  ourPens.setOtherData(
    'url',
    name && token,
    account,
    { [`${zhangsSheet}-5`]: named('zhang'), [`${lisSheet}-5`]: named('li') },
    {},
    {},
    classPages,
    [],
    numberPages,
    Object.fromEntries(Object.entries(holders).map(([pen, holder]) => [pen, named(holder)])),
    {},
    {},
    600_000,
    numberPages,
  );
}

function connect(waiting = 0) {
  ourPens.connect(mac, 10, 500, 180000);
  const firmware = { version: '', newVersion: '', url: '' };
  const pen = { mac, name: 'pen' };
  // `waiting` becomes the intake's count of unsent points: above 0 it holds back live runs. `last`
  // covers runs that were created but not yet handed in, so a run meant to lie in the pen's memory
  // must be created before this call.
  deskSays.emit({ is: 'connected', pen, battery: 90, firmware, waiting, last: last.get(mac) ?? 0 });
}

/** One point. */
function runOn(pi: number, time = Date.now()) {
  // The number is used up here, even if the run is handed in late or not at all. A new pen starts
  // at 1.
  const num = (last.get(mac) ?? 0) + 1;
  last.set(mac, num);
  return { mac, num, stroke: num, time, pi, pt: 5, pw: 210, ph: 297, points: '100_100' };
}
/**
 * A live run's own `time` doesn't count for its owner: the intake takes the clock's time on
 * arrival. Only `fromMemory` can place writing in the past.
 */
const write = (run: ReturnType<typeof runOn>, waiting = 0) =>
  deskSays.emit({ is: 'written', runs: [run], live: true, waiting });
const fromMemory = (...runs: ReturnType<typeof runOn>[]) =>
  deskSays.emit({ is: 'written', runs, live: false, waiting: 0 });

const pointsOf = (name: string, pi = sheet) => ourPens.getAllPointDataCountPageId(named(name), pi, 5);
const untilHas = (name: string, points: number, pi = sheet) =>
  waitFor(async () => expect(await pointsOf(name, pi)).toBe(points), { timeout: 5000 });
const events = <Name extends SmartPenEvent['eventName']>(name: Name) =>
  jest
    .mocked(tell)
    .mock.calls.map(([event]) => event)
    .filter((event): event is Extract<SmartPenEvent, { eventName: Name }> => event.eventName === name);
/**
 * The acknowledged numbers are pairs of a first number and the one after the last: point 1 alone
 * gives [1, 2], and 2 > 1. As runs are taken in order, looking at the last end is enough.
 */
const isAcknowledged = ({ num }: { num: number }) =>
  jest.mocked(sayToDesk).mock.calls.some(([said]) => said.do === 'stored' && said.numbers.at(-1)! > num);

/** Plays the app, which reads the n-th number as this student's, or fails to. */
async function read(place: number, name?: string) {
  // `place` counts from 1 over the whole test, since the recorded events are cleared only between
  // tests.
  await waitFor(() => expect(events('ocrImage')).toHaveLength(place), { timeout: 5000 });
  // The student has to be named before the key is handed back: that releases the marks held behind
  // the number, and they go to whoever is marked by then.
  if (name) ourPens.startCorrecting(named(name));
  else ourPens.stopCorrecting();
  ourPens.doOcrSuccess(events('ocrImage').at(-1)!.ocrKey);
}

beforeEach(() => {
  // Comes before `signIn`, whose default list of holders is built from `mac`.
  mac = `pen ${++count}`;
  jest.clearAllMocks();
  server.mockResolvedValue(taken);
  signIn('fang');
  connect();
});
afterEach(() => {
  ourPens.disconnect();
  signIn('');
});

test('the marked student and the chosen class outlast a renewed token, but not the login', async () => {
  ourPens.startCorrecting(named('zhang'));
  ourPens.chooseClassId('35');
  // Account and user are the same, so the login object is kept and only its settings are replaced.
  signIn('fang', 'renewed');
  write(runOn(sheet));
  await untilHas('zhang', 1);
  expect(await ourPens.getClassId()).toBe('35');

  signIn('');
  signIn('yang');
  // The end of the login has disconnected the pen, so the next user needs a connection of their
  // own.
  connect();
  write(runOn(sheet));
  await untilHas('yang', 1);
  expect(await ourPens.getClassId()).toBe('');
});

test.each([
  ['is read', 'li', { zhang: 0, li: 1 }],
  ['has failed, and is nobody’s then', undefined, { zhang: 0, li: 0 }],
])('a mark stays in the pen until the number before it %s', async (_, name, points) => {
  ourPens.startCorrecting(named('zhang'));
  const number = runOn(numberField);
  const tick = runOn(sheet);
  write(number);
  // The mark can't be given an owner while the number is unread. It also completes the number at
  // once, without the second of rest.
  write(tick);
  await waitFor(() => expect(isAcknowledged(number)).toBe(true), { timeout: 5000 });
  expect(isAcknowledged(tick)).toBe(false);
  expect(events('ocrImage')).toHaveLength(1);
  await read(1, name);
  await waitFor(() => expect(isAcknowledged(tick)).toBe(true), { timeout: 5000 });
  // Zhang was marked before the number and gets nothing in either case.
  expect({ zhang: await pointsOf('zhang'), li: await pointsOf('li') }).toEqual(points);
});

test('numbers and marks out of the memory are taken in the order and by the times of their writing', async () => {
  // Counted from an hour ago. The numbers at 10 and 15 seconds are two, as the pause of 4990 ms
  // between them exceeds 1000. The last mark comes 975 seconds after the one before it, longer
  // than the 600 seconds a marking lasts, so it is fang's own.
  const at = (seconds: number) => Date.now() - 3_600_000 + seconds * 1000;
  const memory = [
    ...[runOn(numberField, at(0)), runOn(sheet, at(5))],
    // The first of these two was a slip.
    ...[runOn(numberField, at(10)), runOn(numberField, at(15)), runOn(sheet, at(20)), runOn(sheet, at(25))],
    runOn(sheet, at(1000)),
  ];
  // Live writing overtakes the memory.
  write(runOn(numberField), memory.length);
  write(runOn(sheet), memory.length);
  // The live runs have numbers 8 and 9 and were held because 7 points were unsent. The memory
  // brings 1 to 7, which are sorted in front of them.
  fromMemory(...memory);
  for (const [place, name] of ['zhang', 'slip', 'li', 'chen'].entries()) await read(place + 1, name);
  await untilHas('chen', 1);
  expect(await Promise.all(['zhang', 'slip', 'li', 'fang'].map((name) => pointsOf(name)))).toEqual([1, 0, 2, 1]);
});

test('a number in which the link broke is read whole', async () => {
  // 400 ms apart, less 10 for the one point, is below the 1000 that would part them into two
  // numbers.
  const digits = [400, 0].map((ago) => runOn(numberField, Date.now() - ago));
  write(digits[0]!);
  await waitFor(() => expect(isAcknowledged(digits[0]!)).toBe(true));
  deskSays.emit({ is: 'gone', mac });
  // Longer than the rest that ends a number: the timer fires while the pen is away and must not
  // hand over half of it.
  await delay(1200);
  connect(2);
  // The timer runs again after the new connection, but 2 points are still unsent, so the number
  // stays open.
  await delay(1200);
  expect(events('ocrImage')).toEqual([]);
  fromMemory(digits[1]!, runOn(sheet));
  await read(1, 'zhang');
  await untilHas('zhang', 1);
  expect(events('ocrImage')).toHaveLength(1);
});

test.each([
  ['the link broke before the pen heard that it is stored', false],
  ['the device was full', true],
])('what comes again as %s changes no owner', async (_, isFull) => {
  ourPens.startCorrecting(named('li'));
  if (isFull) jest.spyOn(pointDisk, 'change').mockRejectedValueOnce(new Error('full'));
  // The second run marks zhang, the number then chen. Were the second run judged again when it
  // returns, the new point at the end would become zhang's.
  const memory = [runOn(sheet), runOn(zhangsSheet), runOn(numberField)];
  fromMemory(...memory);
  await read(1, 'chen');
  ourPens.disconnect();
  connect();
  fromMemory(...memory, runOn(sheet));
  await untilHas('chen', 1);
  expect([await pointsOf('li'), await pointsOf('zhang'), await pointsOf('zhang', zhangsSheet)]).toEqual([1, 0, 1]);
});

test('what a full device has only brought to the school changes no owner when the pen hands it in again', async () => {
  const full = jest.spyOn(pointDisk, 'change').mockRejectedValue(new Error('full'));
  ourPens.startCorrecting(named('li'));
  const run = runOn(sheet);
  fromMemory(run);
  // The pen is told that the point is stored although each change on the disk fails.
  await waitFor(() => expect(isAcknowledged(run)).toBe(true), { timeout: 5000 });
  full.mockRestore();
  ourPens.disconnect();
  // Another student is marked before the run comes again, so a fresh decision would give it to
  // chen instead of li.
  ourPens.startCorrecting(named('chen'));
  connect();
  fromMemory(run, runOn(sheet));
  await untilHas('li', 1);
  expect(await pointsOf('chen')).toBe(1);
});

test('the class is asked for once, and all that follows waits for it', async () => {
  const time = Date.now() - 3_600_000;
  fromMemory(runOn(sharedSheet, time));
  // The new arrival makes the intake reach the undecided run a second time; the question is not
  // repeated, because pen and number are the same.
  fromMemory(runOn(sharedSheet, time), runOn(sheet, time));
  await waitFor(() => expect(events('chooseClassId')).toMatchObject([{ time }]));
  ourPens.chooseClassId('35');
  await untilHas('carl', 2, sharedSheet);
  expect(await pointsOf('carl')).toBe(1);
  expect(events('chooseClassId')).toHaveLength(1);
});

test('the chosen class ends with the marking, by the time of writing, and with a number of another class', async () => {
  const minutes = (count: number) => Date.now() + (count - 300) * 60_000;
  const untilAsked = (times: number) => waitFor(() => expect(events('chooseClassId')).toHaveLength(times));
  // The gaps are 9, 9 and 11 minutes, and a marking lasts 10 after its last point. The first
  // choice therefore covers three points, and the fourth asks anew.
  fromMemory(...[0, 9, 18, 29].map((time) => runOn(sharedSheet, minutes(time))));
  await untilAsked(1);
  ourPens.chooseClassId('35');
  await untilAsked(2);
  expect(await pointsOf('carl', sharedSheet)).toBe(3);
  expect(await ourPens.getClassId()).toBe('');
  ourPens.chooseClassId('34');
  await untilHas('ben', 1, sharedSheet);

  fromMemory(runOn(numberField, minutes(30)), runOn(sharedSheet, minutes(31)));
  await waitFor(() => expect(events('ocrImage')).toHaveLength(1), { timeout: 5000 });
  expect(await ourPens.getClassId()).toBe('34');
  // Chosen while the number is still unread: the student who is then named keeps this class, so
  // the shared page at minute 31 is carl's fourth point.
  ourPens.chooseClassId('35');
  await read(1, 'zhang');
  await untilHas('carl', 4, sharedSheet);
});

test('the app hears that a class was chosen after the marking of a student had ended', () => {
  // The marking starts an hour back, far beyond its 10 minutes, so choosing a class now starts a
  // new one without a student, and the app is told "1".
  const now = jest.spyOn(Date, 'now').mockReturnValue(Date.now() - 3_600_000);
  ourPens.startCorrecting(named('zhang'));
  now.mockRestore();
  ourPens.chooseClassId('35');
  expect(events('correctStuId').map(({ stuId }) => stuId)).toEqual([named('zhang'), '1']);
});

test('a pen that changes hands is emptied for whoever filled it, and one on no list keeps its writing', async () => {
  const change = (holders: Record<string, string>) => signIn('fang', undefined, holders);
  const memory = [3, 2, 1].map((seconds) => runOn(sheet, Date.now() - seconds * 1000));
  const handIn = (place: number) =>
    deskSays.emit({ is: 'written', runs: [memory[place]!], live: false, waiting: memory.length - place - 1 });
  // The first point handed in settles that numbers 1 to 3 are li's, as 3 is the pen's last. Later
  // changes of holder don't touch them.
  change({ [mac]: 'li' });
  connect(memory.length);
  handIn(0);
  await untilHas('li', 1);
  change({ [mac]: 'zhang' });
  // It may take several connections.
  ourPens.disconnect();
  connect();
  handIn(1);
  await untilHas('li', 2);
  change({});
  handIn(2);
  await untilHas('li', 3);

  // Number 4 lies beyond what was settled, and the pen has no holder now, so it waits until the
  // list names one.
  const kept = runOn(sheet);
  write(kept);
  await delay(300);
  expect(isAcknowledged(kept)).toBe(false);
  change({ [mac]: 'zhang' });
  await untilHas('zhang', 1);
  expect([await pointsOf('li'), await pointsOf('fang')]).toEqual([3, 0]);
});

test('homework written after a pen was emptied is its next holder’s, though the tablet’s clock is fast', async () => {
  // By the tablet's clock the second homework is older than the emptying for li. It is zhang's
  // because its number 2 lies above li's last, 1.
  const written = () => runOn(sheet, Date.now() - 5 * 60_000);
  for (const name of ['li', 'zhang']) {
    signIn('fang', undefined, { [mac]: name });
    ourPens.disconnect();
    const homework = written();
    connect(1);
    fromMemory(homework);
    await untilHas(name, 1);
  }
});

test('a pen that has written on another device marks nobody until the next number', async () => {
  write(runOn(numberField));
  await read(1, 'zhang');
  ourPens.chooseClassId('35');
  write(runOn(sheet));
  await untilHas('zhang', 1);
  ourPens.disconnect();
  // The school shows this device what the other one took.
  const elsewhere = recordOf({ ...runOn(sheet), tk: 1, fc: 1, ig: 0 }, named('li'));
  // Goes past the intake straight into the store, so the pen's number 3 is known at the next
  // connection without this login having taken it. The next live point is number 4.
  await store([elsewhere]);

  connect();
  write(runOn(sheet));
  await untilHas('fang', 1);
  expect(await ourPens.getClassId()).toBe('');
  write(runOn(numberField));
  await read(2, 'li');
  write(runOn(sheet));
  // One of the two is the point from elsewhere.
  await untilHas('li', 2);
  expect(await pointsOf('zhang')).toBe(1);
});

test('only what follows a number is that student’s, also from a second pen', async () => {
  const first = mac;
  const second = `second ${mac}`;
  signIn('fang', undefined, { [first]: 'fang', [second]: 'fang' });
  write(runOn(numberField));
  await read(1, 'zhang');

  mac = second;
  const minuteAgo = Date.now() - 60_000;
  // Written a minute before zhang's number was, so the first is fang's. The second lies on li's
  // own page and makes the third li's.
  const memory = [sheet, lisSheet, sheet].map((page) => runOn(page, minuteAgo));
  connect(memory.length);
  fromMemory(...memory);
  await untilHas('li', 1);
  expect([await pointsOf('fang'), await pointsOf('zhang')]).toEqual([1, 0]);

  // What the second pen brought late doesn't end zhang's marking on the first.
  mac = first;
  connect();
  write(runOn(sheet));
  await untilHas('zhang', 1);
});

test('confirmed strokes leave with the login; waiting points and the known numbers stay', async () => {
  const first = runOn(sheet);
  write(first);
  await untilHas('fang', 1);
  await waitFor(async () => expect(await waitingFor(named('fang'))).toEqual([]), { timeout: 5000 });
  let answer!: () => void;
  // Holds the second upload open, so that at logout one point is confirmed, one under way and one
  // not yet sent.
  server.mockReturnValueOnce(new Promise((resolve) => (answer = () => resolve(taken))));
  write(runOn(sheet));
  await waitFor(() => expect(server).toHaveBeenCalledTimes(2), { timeout: 5000 });
  write(runOn(sheet));
  await untilHas('fang', 3);

  signIn('');
  await untilHas('fang', 2);
  answer();
  await untilHas('fang', 1);
  expect(await waitingFor(named('fang'))).toHaveLength(1);
  // One range, its end not included: all three numbers stay known though two of the strokes are
  // gone, so the pen can't bring them in again.
  expect(await numbersOfPen(mac)).toEqual([first.num, first.num + 3]);
});

test.each(['before', 'after'])(
  'what a full device brings to the school just %s the logout leaves it',
  async (moment) => {
    const full = jest.spyOn(pointDisk, 'change').mockRejectedValue(new Error('full'));
    let answer!: () => void;
    server.mockReturnValueOnce(new Promise((resolve) => (answer = () => resolve(taken))));
    write(runOn(sheet));
    await waitFor(() => expect(server).toHaveBeenCalled(), { timeout: 5000 });
    if (moment === 'before') answer();
    // Gives the confirmation time to be dealt with before the logout.
    await delay(100);
    signIn('');
    // The device goes on trying to store it.
    await delay(2500);
    // In the "before" case the promise is already resolved, and this does nothing.
    answer();
    await delay(100);
    expect(await writingOn({ owner: named('fang'), pi: sheet, pt: 5 })).toEqual([]);
    full.mockRestore();
  },
);

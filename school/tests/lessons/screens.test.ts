/** @jest-environment node */
import { WebSocket } from 'ws';
import {
  casting,
  lecturing,
  marking,
  type RecentPage,
  type ScreenDomain,
  type ScreenMember,
  type ScreenMessage,
} from '@/domain/lessons/screen';
import { encodeForm } from '@/domain/text/formCodec';
import { classId, studentId } from '../../seed/classes';
import { organIds } from '../../seed/organs';
import { workId } from '../../seed/works/workId';
import type { TestDevice } from '../../testDevice';
import { classSet, clearing, forbidden, publishPath, seededSchool, strokeOn } from '../cycleFixture';

const { teacher, family, siblings, address } = seededSchool();
/**
 * map gives a plain array type, so the cast restores the fixed length that destructuring needs.
 */
const [class35, class12] = [35, 12].map((number) => classId(organIds.first, number)) as [string, string];
const [zhang, li, other] = [12, 13, 2].map((number) => studentId(organIds.first, 35, number)) as [
  string,
  string,
  string,
];

/**
 * Replacing the first 'http' also turns https into wss. The token travels in the path and is
 * encoded, as it may hold characters that would split it. Waiting for 'open' matters, because ws
 * throws on a send while it is still connecting.
 */
async function openSocket({ token }: TestDevice) {
  const socket = new WebSocket(`${address().replace('http', 'ws')}/websocket/wsMessage/${encodeURIComponent(token)}`);
  await new Promise((opened) => socket.on('open', opened));
  return socket;
}

/** Gives the record after the messages. A socket closes only once the school has taken all its frames. */
async function send(device: TestDevice, ...messages: ScreenMessage[]) {
  // Each call has a socket of its own. Without messages it just reads the record, which is how the
  // refused frames below get something to compare with.
  const socket = await openSocket(device);
  for (const message of messages) socket.send(encodeForm(message));
  await new Promise((closed) => socket.on('close', closed).close());
  return (await device.post<ScreenDomain>('/qbms/bbbRest/queryOwnMonitorScreenMsgs')).data;
}

const recentPath = '/qbms/bbbRest/queryRecentlyMaskPages';
const recent = async (device: TestDevice, userOrStudentId: string) =>
  (await device.get<{ strokeFileDomains: RecentPage[] }>(recentPath, { userOrStudentId })).strokeFileDomains;
const pageIds = async (device: TestDevice, id: string) => (await recent(device, id)).map(({ pageId }) => pageId);
const paper = { paperType: 'Paper_A4P', paperTypeInt: 5 };
/**
 * A record without the list counts as one with nobody on screen.
 */
const idsOf = ({ screenStrokeDomains = [] }: ScreenDomain) => screenStrokeDomains.map(({ id }) => id);
/**
 * Gives undefined when the page may be read, since a reply that succeeds has no errCode.
 */
const reading = async (device: TestDevice, userId: string, pageId: number) =>
  (await device.post('/qbms/strokeRest/queryComplexStrokeV3s', { userId, pageId, pageTypeInt: 5 })).errCode;

/** 张三 on the main screen with page 1123, 李四 on the second. */
async function startMarking(fang: TestDevice) {
  const { baseReports } = await fang.get<{ baseReports: ScreenMember[] }>('/qbms/bbbRest/queryScreenClassStudents', {
    ctchClassId: class35,
  });
  // The calls run from the inside out: start opens the marking, seat builds on the record that
  // start left, and turnTo below builds on the record after seat. Each frame is made from an
  // earlier record, so the order can't be changed.
  const seated = await send(
    fang,
    marking.seat(await send(fang, marking.start(class35, baseReports)), baseReports, () => ({
      mainId: zhang,
      secondIds: [li],
    })),
  );
  // Tests need both parts later: live is the record that further turns and the end start from, and
  // end also takes the members.
  return {
    members: baseReports,
    live: await send(fang, marking.turnTo(seated, { pageId: 1123, paperType: 'Paper_A4P' })),
  };
}

test('students join the screen, leave it, and go with the question', async () => {
  const fang = await teacher();
  const lecture = { qbId: workId('二次函数的图象与性质'), periodId: null, isQbOrQbr: 2 };
  // The first student is cast twice. The repeat neither adds a second entry nor takes the student
  // off, so the list below has two entries in the order of first casting.
  const both = await send(
    fang,
    ...[zhang, li, zhang].map((id) => lecturing.cast(lecture, class35, { id, userType: 4 })),
  );
  // The null periodId of the lecture comes back filled in by the school.
  expect(both).toMatchObject({
    isQbOrQbr: 2,
    periodId: '8'.repeat(17),
    screenStrokeDomains: [{ id: zhang, userType: 4 }, { id: li }],
  });
  expect(idsOf(await send(fang, casting.takeOff(both, [zhang])))).toEqual([li]);
  // The frame is built from both, which still lists two students, and yet the screen ends up
  // empty.
  expect(idsOf(await send(fang, lecturing.showClass(both, class35)))).toEqual([]);
  // Stopping the screen replaces the work's id but keeps the class.
  expect(await send(fang, marking.stopScreen())).toMatchObject({ qbId: '7'.repeat(17), classId: class35 });
});

test.each<[string, ScreenMessage]>([
  ['a class of others', lecturing.showClass({}, class12)],
  ['a member of another class', lecturing.cast({}, classId(organIds.first, 34), { id: zhang })],
  ['a member without a class', lecturing.cast({}, undefined, { id: zhang })],
  ['a work of others', lecturing.showClass({ qbId: workId('《背影》课后练习') }, class35)],
])('a frame with %s changes nothing', async (_, message) => {
  const yang = await teacher('刘洋');
  // The other side is the record of a teacher who has sent nothing. An untouched record is equal
  // for both teachers, so any trace of the refused frame would show up as a difference.
  expect(await send(yang, message)).toEqual(await send(await teacher()));
});

test('a class sees only the pages on show, only reads them, and only while the marking runs', async () => {
  const fang = await teacher();
  const parent = await family();
  const stranger = await siblings(5);
  const { members, live } = await startMarking(fang);
  // turnTo moved just the main student to page 1123; the second one stays on 1122. The parent's
  // list holds the single page on show for each.
  expect([await pageIds(parent, zhang), await pageIds(parent, li)]).toEqual([[1123], [1122]]);
  expect([await reading(parent, zhang, 1123), await reading(parent, li, 1122)]).toEqual([undefined, undefined]);

  const page = (await recent(parent, zhang))[0]!.maskPageDomain;
  // In order: two pages of seated students that are not on show, a classmate who is not on the
  // screen, a family from outside the class, the classmate's page list, and then writing on and
  // clearing a page that the parent may read.
  const refusals = [
    await reading(parent, zhang, 1122),
    await reading(parent, li, 1121),
    await reading(parent, other, 1121),
    await reading(stranger, zhang, 1123),
    (await parent.post(recentPath, { userOrStudentId: other })).errCode,
    (await parent.post('/qbms/strokeRest/addStudentStrokes', strokeOn(page, zhang))).errCode,
    (await parent.post('/qbms/strokeFileRest/cleanStrokeFileV3', clearing([page], zhang))).errCode,
  ];
  // The set folds the seven codes into one value. A single request that got through would add
  // undefined and fail the check.
  expect(new Set(refusals)).toEqual(new Set([forbidden]));

  await send(fang, marking.end(live, members));
  expect(await reading(parent, zhang, 1123)).toBe(forbidden);
});

test('a class watches the marking that was changed last, and after its end that of a colleague', async () => {
  const fang = await teacher();
  const liu = await teacher('刘洋');
  const parent = await family();
  // Gives undefined when no marking can be watched, and otherwise the subject, which tells the two
  // teachers apart.
  const course = async () =>
    (await parent.get<ScreenDomain>('/qbms/bbbRest/queryStudentMonitorScreenMsgV2s')).course?.name;
  const first = await startMarking(liu);
  await startMarking(fang);
  expect(await course()).toBe('数学');
  // Turning a page is enough to count as the latest change, although this marking was started
  // first.
  await send(liu, marking.turnTo(first.live, { pageId: 1122, paperType: 'Paper_A4P' }));
  expect(await course()).toBe('语文');

  // The parent listens before the marking ends, or the message could pass unheard. The promise
  // settles with the first frame, and later ones don't alter it.
  const socket = await openSocket(parent);
  const told = new Promise((tell) => socket.on('message', (frame) => tell(JSON.parse(String(frame)))));
  await send(liu, marking.end(first.live, first.members));
  // Matching an array by its length checks the number of entries without listing them.
  expect(await told).toMatchObject({ data: { screenStrokeDomains: { length: 43 } } });
  // The colleague's marking is still running, so the class falls back to it.
  expect(await course()).toBe('数学');
  socket.close();
});

test('a marking that nobody ends is over after two hours', async () => {
  const parent = await family();
  await startMarking(await teacher());
  expect(await reading(parent, zhang, 1123)).toBeUndefined();
  // The clock stands exactly two hours, 7,200,000 ms, after this moment. The marking began a
  // little earlier, so its age has reached the limit.
  const later = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 2 * 3600_000);
  expect(await reading(parent, zhang, 1123)).toBe(forbidden);
  // No hook in this file restores mocks, so a clock left standing would reach the tests that
  // follow.
  later.mockRestore();
});

test('the pages that are cleared on show stay there until the marking ends', async () => {
  const fang = await teacher();
  const { members, live } = await startMarking(fang);
  const clear = (pageId: number, writerId: string) =>
    fang.get('/qbms/strokeFileRest/cleanStrokeFileV3', clearing([{ pageId, ...paper }], writerId));
  // Both clears run at the same time, so neither may undo the other's change.
  await Promise.all([clear(1123, zhang), clear(1122, li)]);
  expect(await pageIds(fang, zhang)).toEqual(expect.arrayContaining([1122, 1123]));
  const parent = await family();
  // The class goes on seeing the cleared page for as long as it is on show, but the clear opens no
  // other page to it.
  expect([await pageIds(parent, li), await reading(parent, li, 1122)]).toEqual([[1122], undefined]);
  expect(await reading(parent, li, 1121)).toBe(forbidden);
  // The end is what lets the clears take effect: 1122 and 1123 leave the students' lists, and 1121
  // is there for the second student.
  await send(fang, marking.end(live, members));
  expect(await pageIds(fang, li)).toEqual(expect.arrayContaining([1121]));
  expect(await pageIds(fang, li)).not.toContain(1122);
  expect(await pageIds(fang, zhang)).not.toContain(1123);
});

test('the students of a class with a smart notebook have one', async () => {
  const fang = await teacher();
  const count = async (id: string) =>
    (await fang.get<unknown[]>('/qbms/maskPageRest/queryStudentsExtendMaskPages', { classIds: [id] })).length;
  // A class without smart notebooks and an id that fits no class both give an empty list, not an
  // error.
  expect([await count(class35), await count(classId(organIds.first, 34)), await count('999999999')]).toEqual([
    42, 0, 0,
  ]);
});

test("a teacher's board has the members of another's class only once she has given it a work", async () => {
  const yang = await teacher('刘洋');
  const paths = ['/xqdb/classStudent/queryClassStudentsWithTeacher', '/qbms/maskPageRest/queryStudentsExtendMaskPages'];
  // Asks both paths with the same body each time, so the publishing in between is all that can
  // change the answers.
  const refusals = () =>
    Promise.all(paths.map(async (path) => (await yang.post(path, { classIds: [class12] })).errCode));
  expect(await refusals()).toEqual([forbidden, forbidden]);
  await yang.get(publishPath, { qbId: workId('《岳阳楼记》阅读练习'), delIds: [], qbrClassSets: [classSet(class12)] });
  expect(await refusals()).toEqual([undefined, undefined]);
});

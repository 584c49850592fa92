/** @jest-environment node */
import { WebSocket } from 'ws';
import { classId, studentId } from '../../seed/classes';
import { organIds } from '../../seed/organs';
import { workId } from '../../seed/works/workId';
import type { TestDevice } from '../../testDevice';
import { classSet, clearing, pagesOf, publishPath, seededSchool, strokeOn } from '../cycleFixture';

/**
 * Checks which logged-in devices are told over a WebSocket to read something again after a change.
 * Each device listens on its own socket while one step runs, and the names of those that got the
 * expected news are compared. The first test is a chain on a single work, from publishing to the
 * pupil leaving the class, so its steps depend on their order.
 */
const { teacher, family, siblings, address } = seededSchool();
const chen = studentId(organIds.first, 35, 7);
const homework = workId('二次函数的图象与性质');

interface News {
  rest?: string;
  page?: { userId: string; pageId: number };
}

/** Gives the names of those whose apps are told so during the step; by default, to read their recent works again. */
async function toldBy(
  devices: Record<string, TestDevice>,
  step: () => Promise<unknown>,
  isMeant = ({ rest }: News) => rest === 'queryOwnRecentlyQbsV2',
) {
  // A set, because a device that gets the same news twice still counts once.
  const told = new Set<string>();
  // Replacing http with ws also turns https into wss.
  const sockets = Object.entries(devices).map(([name, { token }]) =>
    new WebSocket(`${address().replace('http', 'ws')}/websocket/wsMessage/${token}`).on('message', (frame) => {
      if (isMeant(JSON.parse(String(frame)) as News)) told.add(name);
    }),
  );
  // The step waits until every socket is open, or early news would be lost.
  await Promise.all(sockets.map((socket) => new Promise((opened) => socket.on('open', opened))));
  await step();
  // News the server sent before it answers the close still arrives first on the same connection
  // and is counted.
  await Promise.all(sockets.map((socket) => new Promise((closed) => socket.on('close', closed).close())));
  return [...told].sort();
}

test('those whose lists change are told so, and nobody else', async () => {
  const fang = await teacher();
  const his = await family();
  // The colleague and the stranger are expected in no result; they would show news sent too
  // widely.
  const devices = { teacher: fang, family: his, colleague: await teacher('刘洋'), stranger: await siblings(5) };
  const told = (device: TestDevice, path: string, body: object) => toldBy(devices, () => device.get(path, body));

  const qbrClassSets = [classSet(classId(organIds.first, 35))];
  expect(await told(fang, publishPath, { qbId: homework, qbrClassSets })).toEqual(['family']);

  const page = (await pagesOf(his, homework))[0]!;
  const write = () => told(his, '/qbms/strokeRest/addStudentStrokes', strokeOn(page, chen));
  // The first strokes change the lists; the same strokes again change nothing, so nobody is told.
  expect([await write(), await write()]).toEqual([['family', 'teacher'], []]);

  const boxes = await fang.get<Record<string, { id: string; yqId: string }[]>>('/qbms/bbbRest/queryOneStudentQbMarks', {
    qbId: homework,
    studentId: chen,
  });
  const { pageId, paperType } = page;
  const marks = {
    markId: boxes[`${paperType}_${pageId}`]![0]!.id,
    userOrStudentId: chen,
    pageId,
    paperType,
    isCorrect: 1,
    userScore: 0,
    canvasDatas: [],
  };
  const save = (device: TestDevice) => told(device, '/qbms/userMarkRest/addAndUpdateUserMarkV2s', [marks]);
  expect(await save(fang)).toEqual(['family']);
  // A second login of the same teacher saves here. The device that saves is left out, so this time
  // the listening one is told.
  expect(await save(await teacher())).toEqual(['family', 'teacher']);

  expect(await told(fang, '/qbms/strokeFileRest/cleanStrokeFileV3', clearing([page], chen))).toEqual([
    'family',
    'teacher',
  ]);
  const corrected = [{ id: boxes[`${paperType}_${pageId}`]![0]!.yqId, score: 3 }];
  const correct = (device: TestDevice) => told(device, '/qbms/qbtNeatenRest/updateAppQbts', corrected);
  expect(await correct(fang)).toEqual(['family']);
  expect(await correct(await teacher())).toEqual(['family', 'teacher']);
  const deletePath = '/qbms/userQuestionBankRest/deleteOwnQbrUserQuestionBankById';
  expect(await told(fang, deletePath, { questionBankId: homework })).toEqual(['family']);
  // Comes last, because the steps before need the pupil in class 35.
  const leaving = { classId: classId(organIds.first, 35), studentIds: [chen] };
  expect(await told(fang, '/xqdb/student/removeStudentFromClass', leaving)).toEqual(['family']);
});

test('whoever has a page open elsewhere sees that it was cleared, with its marks', async () => {
  const his = await family();
  const devices = {
    clearing: his,
    'his second': await family(),
    teacher: await teacher(),
    stranger: await siblings(5),
  };
  const [written, blank] = await pagesOf(his, homework);
  await his.get('/qbms/strokeRest/addStudentStrokes', strokeOn(written!, chen));
  const news: News[] = [];
  const told = await toldBy(
    devices,
    () => his.get('/qbms/strokeFileRest/cleanStrokeFileV3', clearing([written!, blank!], chen)),
    (each) => !!each.page && news.push(each) > 0,
  );
  expect(told).toEqual(['his second', 'teacher']);
  const page = { userId: chen, pageId: written!.pageId, pageType: written!.paperType };
  // Exactly one piece of news for each device told, and about the written page: clearing the blank
  // one sends none.
  expect(news).toEqual(told.map(() => expect.objectContaining({ page, rest: 'user_mark_canvas_datas_key' })));
});

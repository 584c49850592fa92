/** @jest-environment node */
import type { BoxesByPage } from '@/domain/marking/boxes';
import type { QuestionBox } from '@/domain/marking/mark';
import type { SavedMark } from '@/domain/marking/savedMark';
import type { SavedBox, StudentFlawSweeperDomain } from '@/domain/marking/userMark';
import { png } from '../../drawings/png';
import { classId, studentId } from '../../seed/classes';
import { organIds } from '../../seed/organs';
import { workId } from '../../seed/works/workId';
import type { TestDevice } from '../../testDevice';
import { classSet, clearing, forbidden, pagesOf, publishPath, seededSchool, worksOf } from '../cycleFixture';

/**
 * Marks pupils' answers over the school's HTTP interface and reads back what became of them. A
 * test takes boxes from a pupil's pages, turns them into entries of a save, and then looks either
 * at the box with its drawn marks or at the verdict on the whole question, which may span several
 * boxes. Between the two steps it may change the answer key, the full score or the publishing
 * settings, to see which verdicts follow the change and which stay. In the replies isCorrect is 0
 * for right, 1 for wrong and 9 while there is no verdict.
 */
const { teacher, family } = seededSchool();
const qbId = workId('二次函数的图象与性质');
const pupil = (number: number, classNumber = 35) => studentId(organIds.first, classNumber, number);
const savePath = '/qbms/userMarkRest/addAndUpdateUserMarkV2s';
const flagPath = '/qbms/studentFlawSweeperRest/updateStudentFlawSweeperModel';

/**
 * Joins the boxes of all pages in the order of the reply. The tests rely on that order when they
 * pick a box by its place, such as the first, the fifth or the last two.
 */
const boxesOf = async (device: TestDevice, student = pupil(1)) =>
  Object.values(
    await device.get<BoxesByPage>('/qbms/bbbRest/queryOneStudentQbMarks', { qbId, studentId: student }),
  ).flat();

/**
 * The defaults are a full tick for pupil 1: right, 4 points. The changes are spread last, so they
 * can replace any default, even the page taken from the box.
 */
const record = ({ id, pageId, paperType }: QuestionBox, changes: object = {}) => ({
  userOrStudentId: pupil(1),
  userType: 4,
  markId: id,
  pageId,
  paperType,
  isCorrect: 0,
  userScore: 4,
  canvasDatas: [{ id, className: 'Mark', type: 'right3', score: 4 }],
  ...changes,
});

/**
 * Asks for one question only, so the first result is the one for this box's question; it is
 * undefined if the pupil has none. The list covers class 35 alone, and a pupil of another class
 * would make this throw.
 */
async function stateOf(device: TestDevice, { yqId }: QuestionBox, student = pupil(1)) {
  type Result = StudentFlawSweeperDomain & { userAnswer?: string };
  type Entry = { studentId: string; commitStatus: number; studentFlawSweeperDomains: Result[] };
  const asked = { qbId, classIds: [classId(organIds.first, 35)], qbtIds: [yqId] };
  const list = await device.get<Entry[]>('/qbms/userMarkRest/queryOrganOnePageQbWriteDetails', asked);
  const entry = list.find((each) => each.studentId === student)!;
  return { ...entry, answer: entry.studentFlawSweeperDomains[0] };
}

test('a save is all or nothing, and only for the teacher who published the work', async () => {
  const wang = await teacher();
  const liu = await teacher('刘洋');
  const parent = await family();
  const [first, second] = (await boxesOf(wang)) as [QuestionBox, QuestionBox];
  // Each fault spoils just one field of a valid entry. Fractions as such are accepted, since 2.2
  // is saved on the second box further down; the last fault names a pupil of class 24.
  const faults = [
    { pageId: 1202 },
    { userScore: 4.5 },
    { userScore: -1 },
    { userScore: '4' },
    { userScore: null },
    { isCorrect: 2 },
    { canvasDatas: [null] },
    { userOrStudentId: pupil(1, 24) },
  ];
  // The faulty entry stands second, so a save that wrote entry by entry would already have stored
  // the first. The check after the refusals finds no mark on that box. These calls use post
  // because it hands back the status and error code, where get gives the data.
  for (const fault of faults)
    expect((await wang.post(savePath, [record(first), record(second, fault)])).status).not.toBe(0);
  for (const other of [liu, parent]) expect((await other.post(savePath, [record(first)])).errCode).toBe(forbidden);
  expect((await boxesOf(wang))[0]!.userMarkDomain).toBeUndefined();
});

test('marks that are sent again stay as they were, and hand nothing in', async () => {
  const wang = await teacher();
  const student = { userOrStudentId: pupil(12) };
  const box = (await boxesOf(wang))[0]!;
  const saved = async () => (await boxesOf(wang, pupil(12)))[0]!.userMarkDomain!;
  // The box was read for pupil 1 but serves pupil 12 as well, because its id belongs to the
  // printed page and not to a pupil. The stroke goes out with its points as an array and comes
  // back with them as JSON text; the extra info must not be stored.
  await wang.get(savePath, [
    record(box, {
      ...student,
      canvasDatas: [
        { className: 'Brush', pointArray: [{ x: 1, y: 2 }], info: box },
        { className: 'Mark', type: 'right3' },
      ],
    }),
  ]);
  const once = await saved();
  expect(once.userMarkCanvasDatas).toMatchObject([
    { qbtId: box.yqId, pointArrayJson: '[{"x":1,"y":2}]' },
    { url: expect.stringMatching(/right3\.svg$/) },
  ]);
  expect(once.userMarkCanvasDatas![0]).not.toHaveProperty('info');
  // Sends the marks in the shape in which they were read, with pointArrayJson in place of
  // pointArray. The save after it marks the same box for pupil 1 and must leave those of pupil 12
  // alone.
  await wang.get(savePath, [record(box, { ...student, canvasDatas: once.userMarkCanvasDatas })]);
  await wang.get(savePath, [record(box)]);
  expect(await saved()).toEqual(once);
  // Being marked must not count as handing in, so the pupil's commitStatus is read after the
  // saves.
  expect(await stateOf(wang, box, pupil(12))).toMatchObject({ commitStatus: 1, checkStatus: 3 });
});

test('an answer is as good as the worst of its boxes with a verdict', async () => {
  const wang = await teacher();
  const [one, other] = (await boxesOf(wang)).slice(-2) as [QuestionBox, QuestionBox];
  await wang.get(savePath, [record(one, { userScore: 20, canvasDatas: [{ className: 'Text', content: '好' }] })]);
  // The save sent isCorrect 0 and 20 points, but its only drawing is a text, and the answer still
  // has no verdict.
  expect((await stateOf(wang, one)).answer).toMatchObject({ isCorrect: 9 });
  // The worse box comes first in the list. If the last entry simply won, the answer would be right
  // with 20 points instead of wrong with 8.
  await wang.get(savePath, [record(other, { isCorrect: 1, userScore: 8 }), record(one, { userScore: 20 })]);
  expect((await stateOf(wang, one)).answer).toMatchObject({ isCorrect: 1, userScore: 8 });
});

test('a total of typed scores reads the same on the card as in the report', async () => {
  const wang = await teacher();
  const chen = await family();
  // Added as floating-point numbers in this order they give 3.6000000000000005, so the exact 3.6
  // expected below needs a total that is rounded.
  const scores = [1.1, 2.2, 0.1, 0.2];
  const boxes = (await boxesOf(wang)).slice(0, scores.length);
  const typed = (userScore: number) => ({ userOrStudentId: pupil(7), isCorrect: 1, userScore });
  await wang.get(
    savePath,
    boxes.map((box, place) => record(box, typed(scores[place]!))),
  );
  expect((await worksOf(chen)).find(({ id }) => id === qbId)).toMatchObject({ userTotalScore: 3.6 });
});

test("a tick that shows the machine's verdict turns with a corrected key", async () => {
  const wang = await teacher();
  const student = { userOrStudentId: pupil(2) };
  const box = (await boxesOf(wang, pupil(2)))[0]!;
  const cross = { isCorrect: 1, userScore: 0, canvasDatas: [{ className: 'Mark', type: 'error2' }] };
  // Both pupils get a cross on the same box in one save. The cross of pupil 12 is there for
  // comparison and must outlast the new key.
  await wang.get(savePath, [
    record(box, { userOrStudentId: pupil(12), ...cross }),
    record(box, {
      ...student,
      isCorrect: 1,
      userScore: 0,
      canvasDatas: [
        { className: 'Mark', type: 'error4' },
        { className: 'Text', content: '再想想' },
      ],
    }),
  ]);
  const { answer } = await stateOf(wang, box, pupil(2));
  // Makes the answer of pupil 2 the key, so that the machine now finds it right. The cross error4
  // has to become right4, with the same number and a matching picture, while the written comment
  // stays.
  await wang.get('/qbms/qbtNeatenRest/updateAppQbts', [{ id: box.yqId, answerContent: answer?.userAnswer }]);
  expect((await boxesOf(wang, pupil(2)))[0]!.userMarkDomain).toMatchObject({
    userMarkCanvasDatas: [{ type: 'right4', url: expect.stringMatching(/right4\.svg$/) }, { content: '再想想' }],
    studentFlawSweeperDomain: { isCorrect: 0, userScore: 4 },
  });
  const ofClassmate = (await boxesOf(wang, pupil(12)))[0]!.userMarkDomain;
  expect(ofClassmate).toMatchObject({ userMarkCanvasDatas: [{ type: 'error2' }] });
});

test('without a key the machine takes back no verdict, and gives none until there is one', async () => {
  const wang = await teacher();
  const chen = await family();
  const box = (await boxesOf(wang))[0]!;
  const storeKey = (answerContent: string) =>
    wang.get('/qbms/qbtNeatenRest/updateAppQbts', [{ id: box.yqId, answerContent }]);
  // Pupil 7 will later choose this same answer, so one key can prove both of them right.
  const { answer } = await stateOf(wang, box, pupil(2));
  await storeKey(answer!.userAnswer!);
  await storeKey('');
  // The verdict that pupil 2 gained from the first key has to outlast the second call.
  expect((await stateOf(wang, box, pupil(2))).answer).toMatchObject({ isCorrect: 0, userScore: 4 });

  const scope = { questionRegroupId: qbId, qbtRedisKeyType: 2 };
  const chosen = { questionBankTopicId: box.yqId, selectAnswer: answer!.userAnswer };
  // Handing in by app takes two calls in this order: the first keeps the chosen answers, the
  // second hands in what was kept under the same scope.
  await chen.get('/qbms/qbRest/addOwnQbtToRedis', { ...scope, qbtRedisDomains: [chosen] });
  await chen.get('/qbms/qbRest/addOwnQbtRedisToDb', scope);
  expect((await stateOf(wang, box, pupil(7))).answer).toMatchObject({ isCorrect: 9 });
  await storeKey(answer!.userAnswer!);
  expect((await stateOf(wang, box, pupil(7))).answer).toMatchObject({ isCorrect: 0, userScore: 4 });
});

test("a choice handed in by app stays the machine's, and its cross turns with a better key", async () => {
  const wang = await teacher();
  const chen = await family();
  const scope = { questionRegroupId: qbId, qbtRedisKeyType: 2 };
  // Reads the box anew at each call, since the verdict and the marks change between the steps.
  const first = async () => (await boxesOf(wang, pupil(7)))[0]!;
  const { yqId } = await first();
  const qbtRedisDomains = [{ questionBankTopicId: yqId, selectAnswer: 'B' }];
  await chen.get('/qbms/qbRest/addOwnQbtToRedis', { ...scope, qbtRedisDomains });
  await chen.get('/qbms/qbRest/addOwnQbtRedisToDb', scope);
  const { userMarkDomain } = await first();
  expect(userMarkDomain!.studentFlawSweeperDomain).toMatchObject({ isCorrect: 1, remark: 'autoCorrect' });
  const cross = { isCorrect: 1, userScore: 0, canvasDatas: [{ className: 'Mark', type: 'error2' }] };
  // This cross agrees with the machine, which has already found B wrong. It therefore does not
  // make the verdict the teacher's, and the key B turns it into a tick.
  await wang.get(savePath, [record(await first(), { userOrStudentId: pupil(7), ...cross })]);
  const storeKey = (answerContent: string) =>
    wang.get('/qbms/qbtNeatenRest/updateAppQbts', [{ id: yqId, answerContent }]);
  await storeKey('B');
  expect(await first()).toMatchObject({
    userMarkDomain: {
      studentFlawSweeperDomain: { isCorrect: 0, userScore: 4 },
      userMarkCanvasDatas: [{ type: 'right2' }],
    },
  });

  // Now the verdict is her own.
  await wang.get(savePath, [record(await first(), { userOrStudentId: pupil(7), ...cross })]);
  // The key is B already, so it goes to A and back to be changed in earnest. The machine would now
  // give 0 and 4 points, but the teacher's cross went against it and stays.
  await storeKey('A');
  await storeKey('B');
  expect(await first()).toMatchObject({
    userMarkDomain: { studentFlawSweeperDomain: { isCorrect: 1, userScore: 0 } },
  });
  const page = (await pagesOf(wang, qbId)).slice(0, 1);
  // Clearing the page removes the teacher's marks and her verdict with them. The choice handed in
  // by app remains, so the machine's verdict on it comes back.
  await wang.get('/qbms/strokeFileRest/cleanStrokeFileV3', clearing(page, pupil(7)));
  expect(await first()).toMatchObject({
    userMarkDomain: { studentFlawSweeperDomain: { isCorrect: 0, userScore: 4 }, userMarkCanvasDatas: [] },
  });
});

test('after each change of the full score a mark counts as it was given, and every box can be marked on', async () => {
  const wang = await teacher();
  // The last two boxes belong to one question, so a new full score for that question reaches both.
  const [one, other] = (await boxesOf(wang)).slice(-2) as [QuestionBox, QuestionBox];
  const half = { isCorrect: 1, userScore: 8, canvasDatas: [{ className: 'Mark', type: 'fault1', score: 8 }] };
  await wang.get(savePath, [
    ...[one, other].map((box) => record(box, { userScore: 20 })),
    ...[one, other].map((box) => record(box, { userOrStudentId: pupil(2), ...half })),
  ]);
  // The full score was 20. Pupil 1 was given all of it and follows it: 5, then 25. Pupil 2 was
  // given 8, which is cut to 5 but is 8 again under 25. So what counts is the score as given, not
  // the last one shown.
  for (const [score, expected] of [
    [5, [5, 5]],
    [25, [25, 8]],
    [5, [5, 5]],
  ] as const) {
    await wang.get('/qbms/qbtNeatenRest/updateAppQbts', [{ id: one.yqId, score }]);
    const answers = await Promise.all([1, 2].map((number) => stateOf(wang, one, pupil(number))));
    expect(answers.map(({ answer }) => answer?.userScore)).toEqual(expected);
  }
  for (const student of [pupil(1), pupil(2)]) {
    const { userMarkCanvasDatas, studentFlawSweeperDomain } = (await boxesOf(wang, student)).at(-1)!.userMarkDomain!;
    // Saves the last box again under a full score of 5, with its own marks and a comment added. A
    // mark still carrying the old 8 would exceed that full score.
    const comment = { canvasDatas: [...userMarkCanvasDatas!, { className: 'Text', content: '好' }] };
    await wang.get(savePath, [record(other, { userOrStudentId: student, ...studentFlawSweeperDomain, ...comment })]);
    expect(userMarkCanvasDatas).not.toContainEqual(expect.objectContaining({ score: 8 }));
  }
  // A comment gives no score anew.
  await wang.get('/qbms/qbtNeatenRest/updateAppQbts', [{ id: one.yqId, score: 20 }]);
  const restored = await Promise.all([1, 2].map((number) => stateOf(wang, one, pupil(number))));
  // Had the save with the comment taken the cut score as newly given, pupil 2 would stay at 5 here
  // instead of returning to 8.
  expect(restored.map(({ answer }) => answer?.userScore)).toEqual([20, 8]);
});

test('a model answer needs a picture of the school, and can be withdrawn', async () => {
  const wang = await teacher();
  const box = (await boxesOf(wang))[4]!;
  // The flag is set by the sfsId that a save returns, so the box has to be marked first.
  const [{ sfsId }] = await wang.get<[SavedBox]>(savePath, [record(box)]);
  const modelUrl = await wang.get<string>('/osmdb/fileRest/uploadPicBase64', {
    filePic64: `data:image/png;base64,${png(1, 1, ['#000000'], () => 0).toString('base64')}`,
  });
  const asked = { qbId, isQbOrQbr: 2, classId: classId(organIds.first, 35), queryAppends: ['isModel'] };
  const isShown = async () => JSON.stringify(await wang.get('/qbms/appQbRest/queryAppQbts', asked)).includes(modelUrl);

  expect(
    (await wang.post(flagPath, { sfsId, isModel: 1, modelUrl: 'https://example.com/files/a.png' })).status,
  ).not.toBe(0);
  expect((await (await teacher('刘洋')).post(flagPath, { sfsId, isModel: 1, modelUrl })).errCode).toBe(forbidden);
  await wang.get(flagPath, { sfsId, isModel: 1, modelUrl });
  expect(await isShown()).toBe(true);
  await wang.get(flagPath, { sfsId, isModel: 0, modelUrl: '' });
  expect(await isShown()).toBe(false);
  // Withdrawing also removes the picture itself, not just its mention in the replies.
  expect((await fetch(modelUrl)).status).toBe(404);
});

test('while scores are withheld a family gets the marks without them', async () => {
  const wang = await teacher();
  await wang.get(publishPath, { qbId, qbrClassSets: [classSet(classId(organIds.first, 35), { isShowScore: 1 })] });
  const box = (await boxesOf(wang))[0]!;
  // Scores sit in two places, as a field of a mark and as a drawing of its own. The search below
  // ignores case and so covers both score and Score.
  const canvasDatas = [
    { className: 'Mark', type: 'fault1', score: 1 },
    { className: 'Score', score: 1 },
  ];
  await wang.get(savePath, [record(box, { userOrStudentId: pupil(7), userScore: 1, canvasDatas })]);
  const page = { pageId: box.pageId, paperType: box.paperType, userOrStudentId: pupil(7) };
  const marks = await (await family()).get<SavedMark[]>('/qbms/userMarkCanvasData/queryUserMarkCanvasDatas', page);
  // The mark itself must still arrive, or an empty list would pass the next check.
  expect(marks).toContainEqual(expect.objectContaining({ type: 'fault1' }));
  expect(JSON.stringify(marks)).not.toMatch(/score/i);
});

test('questions 5, 8 and 9 have one, two and no knowledge points, and 10 has two unlike boxes', async () => {
  const wang = await teacher();
  type Reply = { detailList: { questionBankTopicDomains: { topicId: string }[] }[] };
  const { detailList } = await wang.get<Reply>('/qbms/appQbRest/queryAppQbts', { qbId, isQbOrQbr: 2 });
  const questions = detailList.flatMap(({ questionBankTopicDomains }) => questionBankTopicDomains);
  // Questions are numbered from 1, so question 5 is at index 4.
  const linksOf = (number: number) =>
    wang.get<unknown[]>('/qbms/knowledgeTopicRest/queryKnowledgeTopicDetails', questions[number - 1]!);
  expect((await Promise.all([5, 8, 9].map(linksOf))).map(({ length }) => length)).toEqual([1, 2, 0]);
  expect(questions.filter((question) => 'isCorrect' in question)).toEqual([]);
  const [one, other] = (await boxesOf(wang)).slice(-2).map((box) => [box.bottomx - box.topx, box.bottomy - box.topy]);
  // Compares width with width and height with height; the empty list means that both differ.
  expect(one!.filter((length, place) => length === other![place])).toEqual([]);
});

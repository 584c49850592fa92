/** @jest-environment node */
import type { MaskPageDomain } from '@/domain/pens/maskPage';
import type { AnswerSheet } from '@/domain/student/submission';
import type { ClassLink, LinkCheck } from '@/domain/works/publishing';
import type { Work } from '@/domain/works/work';
import { classId, studentId } from '../../seed/classes';
import { organIds } from '../../seed/organs';
import { bankId } from '../../seed/works/banks';
import { workId } from '../../seed/works/workId';
import type { TestDevice } from '../../testDevice';
import {
  classSet,
  clearing,
  day,
  forbidden,
  pagesOf,
  publishPath,
  seededSchool,
  strokeOn,
  worksOf,
} from '../cycleFixture';

/**
 * Homework is followed here from publishing through writing, handing in and clearing to deletion,
 * as teachers and families see it on their own devices. What one device changes is mostly read
 * back through the cards of another. Calls go by `get` where their data or effect matters, and by
 * `post` where the `status`, `errCode` or `errMsg` of the reply is compared.
 */
const { teacher, family } = seededSchool();
const { first, second } = organIds;
const class35 = classId(first, 35);
const class34 = classId(first, 34);
const class12 = classId(first, 12);
const child = studentId(first, 35, 7);

/** Printed, and not published. */
const period = { qbId: bankId('九年级数学同步练习'), periodId: workId('25.2 用列举法求概率'), isQbOrQbr: 1 };
const unpublished = { qbId: workId('一元二次方程巩固练习'), isQbOrQbr: 2 };
const test = workId('九年级数学阶段检测');

const addStrokes = '/qbms/strokeRest/addStudentStrokes';
const clear = '/qbms/strokeFileRest/cleanStrokeFileV3';
const checkPath = '/qbms/qbrClassRest/checkOneQbrClassToDelApps';

const linksOf = (device: TestDevice, qbId: string) =>
  device.get<ClassLink[]>('/qbms/qbrClassRest/queryOwnOneQbrClassDetails', { qbId });

/**
 * Gives undefined both when the list has no teaching aid and when the aid lacks this period, so a
 * work that is not published reads the same either way. A filter such as `{ classId: class34 }`
 * narrows the counts to that class.
 */
async function periodCard(device: TestDevice, filter = {}) {
  const [aid] = await device.get<{ userPeriodDomains: Work[] }[]>('/qbms/userPeriodRest/queryOwnUserPeriodQbsV2', {
    questionBankId: period.qbId,
    ...filter,
  });
  return aid?.userPeriodDomains.find(({ periodId }) => periodId === period.periodId);
}

it("follows a student's pen with the teacher's card, the family's card and the removal check", async () => {
  const wang = await teacher();
  const parent = await family();
  expect(await periodCard(parent)).toBeUndefined();
  await wang.get(publishPath, { ...period, delIds: [], qbrClassSets: [classSet(class35), classSet(class34)] });
  const [link] = await linksOf(wang, period.periodId);
  const [page] = await pagesOf(parent, period.periodId);

  // Reads all four views afresh at each call, so that they are compared at the same stage.
  const state = async () => ({
    teacher: await periodCard(wang),
    of34: await periodCard(wang, { classId: class34 }),
    family: await periodCard(parent),
    check: (await wang.get<LinkCheck[]>(checkPath, [link]))[0],
  });
  // The teacher's 82 is the sum of 42 in class 35 and 40 in class 34, while the family sees only
  // the 42 of its own class. Mind `isCanDel`: 0 goes with a link that can be removed, and 1 comes
  // with the message that it cannot.
  const untouched = {
    teacher: { publishCount: 82, commitCount: 0, checkCount: 0, isMask: 0 },
    of34: { publishCount: 40, commitCount: 0 },
    family: { commitStatus: 1, checkStatus: 1, publishCount: 42, userPublishDomains: [{ classId: class35 }] },
    check: { isCanDel: 0 },
  };
  expect(await state()).toMatchObject(untouched);

  // What the teacher writes for a student hands nothing in.
  await wang.get(addStrokes, strokeOn(page!, studentId(first, 35, 8)));
  expect(await state()).toMatchObject(untouched);

  // Kept in a variable because the very same points are sent again after the page is cleared.
  const stroke = strokeOn(page!, child);
  await parent.get(addStrokes, stroke);
  await parent.get(addStrokes, strokeOn(page!, child));
  // Two uploads by one child make one hand-in, and the count of class 34 stays at 0. The family's
  // `commitStatus` goes from 1 to 2.
  expect(await state()).toMatchObject({
    teacher: { commitCount: 1 },
    of34: { commitCount: 0 },
    family: { commitStatus: 2, checkStatus: 1, commitCount: 1 },
    check: { isCanDel: 1, notCanDelMsg: '已有1人提交，无法删除' },
  });
  const removal = { ...period, delIds: [link!.id], qbrClassSets: [] };
  // Publishing refuses the removal by itself, with the same message as the check, so it does not
  // rely on the app having asked first.
  expect(await wang.post(publishPath, removal)).toMatchObject({ errMsg: '已有1人提交，无法删除' });

  // Points that come again after the page was cleared are no new writing.
  await parent.get(clear, clearing([page!], child));
  await parent.get(addStrokes, stroke);
  expect(await state()).toMatchObject(untouched);
  // The request refused above is now carried out, since clearing took the only hand-in away.
  await wang.get(publishPath, removal);
  // Another device of hers still shows the class.
  await wang.get(publishPath, removal);
  expect(await periodCard(parent)).toBeUndefined();
  // Of the 82 only the 40 of class 34 are left.
  expect(await periodCard(wang)).toMatchObject({ publishCount: 40 });
});

/** By a pen of the school. */
function write(device: TestDevice, page: MaskPageDomain, writer: string, mac: string) {
  // Only the pen's address is replaced. The device that sends and the student who wrote are
  // independent, so a teacher's device can bring a student's writing.
  const { userOrStudentId, studentStrokes } = strokeOn(page, writer);
  return device.get(addStrokes, { userOrStudentId, studentStrokes: studentStrokes.map((run) => ({ ...run, mac })) });
}

it.each(['before', 'after'])(
  "hands in a student's homework that comes %s the publication, though his pen has gone to another",
  async (order) => {
    const wang = await teacher();
    const [page] = await pagesOf(wang, period.periodId);
    const [mac, li, zhang] = ['AA:BB:CC:00:11:22', studentId(first, 35, 13), studentId(first, 35, 12)];
    // The pen is bound to student 12, while the writing names student 13. The binding comes before
    // the writing in both orders, so it must not keep the homework from being handed in.
    await wang.get('/qbms/smartPenRest/forceBindSmartPen', { mac, userOrStudentId: zhang });
    // Exactly one of the two `write` calls runs, so both orders must end with the same single
    // hand-in.
    if (order === 'before') await write(wang, page!, li, mac);
    await wang.get(publishPath, { ...period, delIds: [], qbrClassSets: [classSet(class35)] });
    if (order === 'after') await write(wang, page!, li, mac);
    expect(await periodCard(wang)).toMatchObject({ commitCount: 1 });
  },
);

it('hands in what was written before the work was published, by the student alone', async () => {
  const wang = await teacher();
  const parent = await family();
  const [page] = await pagesOf(wang, period.periodId);
  await write(parent, page!, child, 'AA:BB:CC:00:12:07');
  // Sent from the teacher's device for another student with a different pen. It must not count,
  // which is why one hand-in is expected below and not two.
  await write(wang, page!, studentId(first, 35, 8), 'AA:BB:CC:00:12:01');
  await wang.get(publishPath, { ...period, delIds: [], qbrClassSets: [classSet(class35)] });
  expect(await periodCard(wang)).toMatchObject({ publishCount: 42, commitCount: 1 });
  expect(await periodCard(parent)).toMatchObject({ commitStatus: 2 });
});

it('takes his marks and answers of a cleared page away, and the hand-in with the last page', async () => {
  const wang = await teacher();
  const parent = await family();
  // A function and not a value, because the card is read again after each clearing.
  const card = async () => (await worksOf(parent)).find(({ id }) => id === test);
  const [front, back] = await pagesOf(wang, test);
  const marks = (userOrStudentId = child) =>
    wang.get('/qbms/userMarkCanvasData/queryUserMarkCanvasDatas', { ...back, userOrStudentId });
  const classmate = studentId(first, 35, 8);
  // The classmate's marks on the same page are kept, to show later that clearing touches one
  // student only.
  const others = await marks(classmate);
  expect(await card()).toMatchObject({ commitStatus: 2, checkStatus: 3, userTotalScore: 57 });
  // Both must have marks at the start, or the empty list expected after the clearing would prove
  // nothing.
  for (const drawn of [await marks(), others]) expect(drawn).not.toEqual([]);

  await wang.get(clear, clearing([back!], child));
  // The score falls from 57 to 34, so 23 points belonged to the back page. The work stays handed
  // in because the front page still has writing.
  expect(await card()).toMatchObject({ commitStatus: 2, checkStatus: 2, userTotalScore: 34 });
  expect([await marks(), await marks(classmate)]).toEqual([[], others]);
  await wang.get(clear, clearing([front!], child));
  // With the last page cleared, both states are back at 1, as on the card of a work that nobody
  // has written on.
  expect(await card()).toMatchObject({ commitStatus: 1, checkStatus: 1 });
});

it('lets a family clear only what no teacher has marked, and only in time', async () => {
  const wang = await teacher();
  const parent = await family();
  // Gives the message of the refusal, or undefined when the clearing was carried out.
  const clearAll = async (qbId: string) =>
    (await parent.post(clear, clearing(await pagesOf(parent, qbId), child))).errMsg;
  const card = async (qbId: string) => (await worksOf(parent)).find(({ id }) => id === qbId);
  const marked = await card(test);
  expect(await clearAll(test)).toBe('老师已批改，不能清除笔迹');
  // The refusal must leave the whole card as it was, score and states included.
  expect(await card(test)).toEqual(marked);

  const publish = (settings = {}) =>
    wang.get(publishPath, { ...period, delIds: [], qbrClassSets: [classSet(class35, settings)] });
  await publish();
  // No teacher has marked this work and no deadline has passed, so neither of the two reasons to
  // refuse applies.
  expect(await clearAll(period.periodId)).toBeUndefined();
  // Sending the class again changes the settings of its link. The deadline is now one second in
  // the past, and that alone turns the same clearing into a refusal.
  await publish({ finishTime: Date.now() - 1000 });
  expect(await clearAll(period.periodId)).toBe('已超过截止时间，不能清除笔迹');
});

describe('publishing', () => {
  it('keeps the links of classes that are sent again or not named, and one current work of a subject', async () => {
    const wang = await teacher();
    await wang.get(publishPath, { ...unpublished, qbrClassSets: [classSet(class35), classSet(class34)] });
    const before = await linksOf(wang, unpublished.qbId);
    const finishTime = Date.now() + 5 * day;
    // Names class 35 only, with new settings. Its link must keep its id, and the link of class 34
    // must stay as it was although it is not named.
    await wang.get(publishPath, { ...unpublished, qbrClassSets: [classSet(class35, { finishTime, isPublish: 0 })] });
    expect(await linksOf(wang, unpublished.qbId)).toMatchObject([
      { id: before[0]!.id, qbrClassSet: { finishTime, isPublish: 0 } },
      before[1]!,
    ]);
    const liu = await teacher('刘洋');
    const reading = workId('《岳阳楼记》阅读练习');
    // Another subject in the same class, set up first so that the next publication could disturb
    // it.
    await liu.get(publishPath, { qbId: reading, qbrClassSets: [classSet(class35, { isPublish: 0 })] });
    await wang.get(publishPath, { ...period, qbrClassSets: [classSet(class35, { isPublish: 0 })] });
    // In `isPublish` 0 marks the current work. Making the period current for class 35 puts her
    // earlier work of the subject back to 1, while the reading of the other teacher keeps its 0.
    expect((await linksOf(wang, unpublished.qbId))[0]).toMatchObject({ qbrClassSet: { isPublish: 1 } });
    const ofReading = (await linksOf(liu, reading)).find(({ classId }) => classId === class35);
    expect(ofReading).toMatchObject({ qbrClassSet: { isPublish: 0 } });
  });

  it('can be changed and taken back after the teaching aid has left her list', async () => {
    const wang = await teacher();
    await wang.get(publishPath, { ...period, qbrClassSets: [classSet(class35)] });
    const { qbList } = await wang.get<{ qbList: { id: string; userQbId?: string }[] }>(
      '/qbms/qbRest/queryOwnCheckQuestionBanks',
    );
    // The list holds two ids for a teaching aid: `id` is that of the aid itself, and `userQbId`
    // that of its place in her list. The removal takes the second.
    const { userQbId: id } = qbList.find((bank) => bank.id === period.qbId)!;
    await wang.get('/qbms/userQuestionBankRest/deleteOwnUserQuestionBank', { id });
    const finishTime = Date.now() + 3 * day;
    await wang.get(publishPath, { ...period, qbrClassSets: [classSet(class35, { finishTime })] });
    // Asks with the id of the aid and the period together, whereas `linksOf` sends a single id.
    const links = () => wang.get<ClassLink[]>('/qbms/qbrClassRest/queryOwnOneQbrClassDetails', period);
    const [link] = await links();
    expect(link).toMatchObject({ qbrClassSet: { finishTime } });
    // Taking back needs no class, only the id of the link in `delIds`.
    await wang.get(publishPath, { ...period, qbrClassSets: [], delIds: [link!.id] });
    expect(await links()).toEqual([]);
  });

  it('gives individual papers to those alone whose questions they hold', async () => {
    const wang = await teacher();
    const papers = { qbId: workId('期中错题个性卷'), isQbOrQbr: 2 };
    const [link] = await linksOf(wang, papers.qbId);
    // Asks for a page of 100 so that the work is not lost to a shorter page; `find` must succeed
    // here.
    const countOf = async () =>
      (await worksOf(wang, { pageSize: 100 })).find(({ id }) => id === papers.qbId)!.publishCount;
    const before = await countOf();
    await wang.get(publishPath, { ...papers, delIds: [link!.id] });
    // The existing link was removed first, so this refusal concerns class 35 itself and not a link
    // that is still there.
    expect(await wang.post(publishPath, { ...papers, qbrClassSets: [classSet(class35)] })).toMatchObject({
      errMsg: '该班学生在这份个性卷中没有题目',
    });
    await wang.get(publishPath, { ...papers, qbrClassSets: [classSet(class34)] });
    // Publishing to class 34 brings the earlier count back, so the papers reach as many students
    // as before.
    expect(await countOf()).toBe(before);
  });

  it('changes nothing when any part of the request is refused', async () => {
    const wang = await teacher();
    const [foreignLink] = await linksOf(wang, workId('概率初步预习'));
    // Each request joins a sound part for class 35 to one fault: a start equal to the finish, a
    // setting out of range, a class of another school, or a link that belongs to another work. If
    // the sound part were carried out first, a link for class 35 would remain.
    const faults = [
      { qbrClassSets: [classSet(class35), classSet(class34, { startTime: 5, finishTime: 5 })] },
      { qbrClassSets: [classSet(class35), classSet(class34, { isShowAnswer: 2 })] },
      { qbrClassSets: [classSet(class35), classSet(classId(second, 21))] },
      { qbrClassSets: [classSet(class35)], delIds: [foreignLink!.id] },
    ];
    for (const fault of faults) expect((await wang.post(publishPath, { ...unpublished, ...fault })).status).toBe(1);
    expect(await linksOf(wang, unpublished.qbId)).toEqual([]);
    // The link named in the last request must survive as well.
    expect(await linksOf(wang, workId('概率初步预习'))).toHaveLength(1);
  });

  it('opens a class that is not hers to the teacher, for that work only', async () => {
    const liu = await teacher('刘洋');
    const reading = workId('《岳阳楼记》阅读练习');
    const pupil = studentId(first, 12, 1);
    // Gives the error code, so undefined means that the teacher may read the pupil's writing on
    // that work.
    const writingOn = async (qbId: string) => {
      const [page] = await pagesOf(liu, qbId);
      const question = { userId: pupil, pageId: page!.pageId, pageTypeInt: page!.paperTypeInt };
      return (await liu.post('/qbms/strokeRest/queryComplexStrokeV3s', question)).errCode;
    };
    expect(await writingOn(reading)).toBe(forbidden);
    await liu.get(publishPath, { qbId: reading, qbrClassSets: [classSet(class12)] });
    expect(await writingOn(reading)).toBeUndefined();
    // Publishing the reading opens only the reading: the same pupil's page of another work stays
    // closed.
    expect(await writingOn(test)).toBe(forbidden);
    const { baseReports } = await liu.get<{ baseReports: object[] }>('/qbms/bbbRest/queryOneQbClassBbbStudentV2s', {
      questionBankId: reading,
      ctchClassId: class12,
    });
    // The class report is open to him too, and lists 40 students although no writing was sent in
    // this test.
    expect(baseReports).toHaveLength(40);
  });
});

it('refuses another teacher, even of the same class', async () => {
  const wang = await teacher();
  const liu = await teacher('刘洋');
  const huang = await teacher('黄建国');
  const links = await linksOf(wang, test);
  // The other teacher of class 35 and a third teacher try to publish, check, delete, read and
  // export what is not theirs. Each entry holds the device, the path and the body.
  const calls: [TestDevice, string, object][] = [
    [liu, publishPath, { qbId: test, qbrClassSets: [classSet(class34)] }],
    [liu, publishPath, { ...period, qbrClassSets: [classSet(class35)] }],
    [liu, checkPath, links],
    [liu, '/qbms/userQuestionBankRest/deleteOwnQbrUserQuestionBankById', { questionBankId: test }],
    [liu, '/qbms/qbRest/queryQuestionRegroupToCheck', { questionRegroupId: test }],
    [liu, '/qbms/bbbRest/queryOneStudentQbMarks', { qbId: test, studentId: child }],
    [liu, '/qbms/userMarkRest/queryOrganOnePageQbWriteDetails', { qbId: test, classIds: [class35] }],
    [huang, '/qbms/appQbRest/queryAppQbts', { qbId: test }],
    [huang, '/qbms/questionRegroupRest/exportQuestionRegroupToWord', { id: test }],
    [huang, '/qbms/bbbRest/queryOneQbClassBbbStudentV2s', { questionBankId: test, ctchClassId: class35 }],
  ];
  // The path is compared along with the code, so a failure tells which call was let through.
  for (const [device, path, body] of calls)
    expect([path, (await device.post(path, body)).errCode]).toEqual([path, forbidden]);
  // These two lists are not refused. They answer with nothing, which a screen can show as an empty
  // list.
  expect(await linksOf(liu, workId('21.2 解一元二次方程'))).toEqual([]);
  expect(await huang.get('/qbms/qbrClassRest/queryClassesQbrClassDetails', { classIds: [class35] })).toEqual([]);
});

it('creates a work without questions, and deletes one with all that hangs on it', async () => {
  const wang = await teacher();
  const parent = await family();
  const { id } = await wang.get<Work>('/qbms/appQbRest/addOwnAppQbr', { name: '新作业', qrType: 2 });
  // The new work must come first in her list.
  expect((await worksOf(wang, { qrType: 2 }))[0]).toMatchObject({ id, name: '新作业', createStatus: 1, isMask: 1 });

  // The addresses must be read before the deletion, since the work then disappears from the
  // family's list.
  const { wordUrl } = (await worksOf(parent)).find((work) => work.id === test)!;
  const sheet = await parent.get<AnswerSheet>('/qbms/qbRest/queryQuestionRegroupToJobCheck', { qbId: test });
  const photo = sheet.qbrPhotoDomains![0]!.photoUrl;
  // The photo must be there at first, or the 404 after the deletion would say nothing about the
  // deletion.
  expect((await fetch(photo)).status).toBe(200);
  const [page] = await pagesOf(wang, test);
  // Used both for filling the basket and for reading it, so that the empty result at the end comes
  // from the same basket.
  const scope = { qbtRedisKeyType: 1, subjectId: '2' };
  const { detailList } = await wang.get<{ detailList: { id: string }[] }>('/qbms/qbRest/queryQuestionRegroupToCheck', {
    questionRegroupId: test,
  });
  // Puts a question of the work into her basket, so that the deletion has something to take out of
  // it.
  await wang.get('/qbms/qbRest/addOwnQbtToRedis', {
    ...scope,
    qbtRedisDomains: [{ questionBankTopicId: detailList[1]!.id }],
  });

  await wang.get('/qbms/userQuestionBankRest/deleteOwnQbrUserQuestionBankById', { questionBankId: test });
  expect((await worksOf(parent)).map((work) => work.id)).not.toContain(test);
  for (const address of [wordUrl!, photo]) expect((await fetch(address)).status).toBe(404);
  // The page was fetched before the deletion, so its data are sound, and status 1 means that the
  // school no longer gives it out.
  expect((await wang.post('/qbms/bbbRest/queryOneMaskPage', { ...page, pt: page!.paperTypeInt })).status).toBe(1);
  expect(await wang.get('/qbms/qbRest/queryOwnQbtRedis', scope)).toEqual([]);
  // This reads all of the child's wrong answers, and would stumble over one that was left behind.
  await parent.get('/qbms/qbRest/queryQuestionRegroupToCheck', { questionRegroupId: workId('数学周测1') });
});

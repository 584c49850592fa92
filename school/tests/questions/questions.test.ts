/** @jest-environment node */
import type { Named } from '@/domain/account/user';
import type { LessonQuestion } from '@/domain/lessons/microLesson';
import { textWithStem } from '@/domain/lessons/questionRows';
import type { Chapter } from '@/domain/works/chapters';
import type { QuestionBankTopicDomain as Row } from '@/domain/works/question';
import { flattenSections, type QbrTitleDomain } from '@/domain/works/sections';
import { classId, studentId } from '../../seed/classes';
import { organIds } from '../../seed/organs';
import { bankId } from '../../seed/works/banks';
import { workId } from '../../seed/works/workId';
import type { TestDevice } from '../../testDevice';
import { forbidden, seededSchool, worksOf } from '../cycleFixture';

/**
 * Reads what the seeded school offers around questions: lists of works, pages, results, marking
 * boxes, baskets, banks and the textbook. Most tests compare a reply with names known from the
 * seed, or two calls with each other, such as single pages with the whole work. A family's device
 * reads as its child, so the same work then carries that child's results. Only the basket test
 * writes, and its steps build on each other from the first addition to the final clearing.
 */
const { teacher, family } = seededSchool();
const test = workId('九年级数学阶段检测');
const ninthMaths = { subjectId: '2', gradeId: '109' };
const namesOf = (rows: Named[]) => rows.map(({ name }) => name);

type PickingRow = Row & { topicMatchDomains: { matchId: string }[] };

/**
 * Without `qbPage` the whole work is returned, and the reply then names no page either.
 */
const rowsOf = (device: TestDevice, qbPage?: number) =>
  device.get<{ qbPage?: number; detailList: PickingRow[] }>('/qbms/qbRest/queryQuestionRegroupToCheck', {
    questionRegroupId: test,
    qbPage,
  });

describe('the lists of works', () => {
  it('honour every filter, and keep templates apart', async () => {
    const wang = await teacher();
    // In these filters 0 stands for yes: `isCard: 0` lists cards and `isCardTemplate: 0` lists
    // templates. The card list below must not contain the templates, although they are cards in
    // name.
    const listed = async (filter: object) => namesOf(await worksOf(wang, filter));
    expect(await listed({ qrType: 2 })).toEqual(['九年级数学阶段检测', '九年级数学期中模拟']);
    expect(await listed({ qrType: 2, isPenWrite: 0 })).toEqual(['九年级数学阶段检测']);
    expect(await listed({ isCard: 0, classId: classId(organIds.first, 24) })).toEqual(['八年级周练答题卡']);
    expect(await listed({ subjectId: '1' })).toEqual([]);
    // Sorted because the order of templates is not part of what is checked; the other lists are
    // compared in the order they arrive.
    expect((await listed({ isCardTemplate: 0 })).sort()).toEqual(['20题选择题卡', '单元测验题卡']);
    expect(await worksOf(await teacher('陈立新'), { isCard: 0 })).toEqual([]);
  });

  it("give a family its child's own papers apart from what it was given", async () => {
    const parent = await family();
    // `makeUserType` separates the two origins: 4 gives the papers the child made for itself, 2
    // those it was given.
    const own = await worksOf(parent, { makeUserType: 4, isCard: 1 });
    expect(own).toMatchObject([{ name: '解方程错题重做', isClone: 3 }, { name: '期中错题重做' }]);
    expect(namesOf(await worksOf(parent, { makeUserType: 2, qrType: 1 }))).not.toContain('期中错题重做');
    const aids = await parent.get<{ questionBankDomain: Named }[]>('/qbms/userPeriodRest/queryOwnUserQbsV2');
    expect(aids.map(({ questionBankDomain }) => questionBankDomain.name)).toEqual(['九年级数学同步练习']);
  });
});

it('gives a work page by page, each heading with its questions, and the nearest page for one out of range', async () => {
  const wang = await teacher();
  const whole = await rowsOf(wang);
  const front = await rowsOf(wang, 0);
  const back = await rowsOf(wang, 9);
  // Pages count from 1. A request for page 0 is answered with page 1, and one for page 9 with the
  // last page, 2.
  expect([whole.qbPage, front.qbPage, back.qbPage]).toEqual([undefined, 1, 2]);
  // Joined, the two pages must give the whole work, so no row is lost or repeated at the break,
  // and the second page opens with its own heading.
  expect([...front.detailList, ...back.detailList]).toEqual(whole.detailList);
  expect(back.detailList.map(({ questionNumber }) => questionNumber)).toEqual(['三、', '7.', '8.']);
});

it('names the stem that questions share by its topic, and no heading', async () => {
  const { detailList } = await (
    await teacher()
  ).get<{ detailList: QbrTitleDomain[] }>('/qbms/appQbRest/queryAppQbts', { qbId: workId('一元二次方程巩固练习') });
  const rows: LessonQuestion[] = flattenSections(detailList);
  const stems = rows.filter(({ isTitle }) => isTitle === 2);
  const headed = rows.filter(({ headId }) => headId);
  // A row's `headId` holds the topic of its stem, not the stem's row id. Sets are compared because
  // several questions can share one stem.
  expect(new Set(headed.map(({ headId }) => headId))).toEqual(new Set(stems.map(({ topicId }) => topicId)));
  // `textWithStem` looks the stem up among the rows and puts its text in front of the question's
  // own, so it needs the full list.
  expect(textWithStem(headed[0]!, rows)).toBe(`${stems[0]!.topicContent}${headed[0]!.showQbtContent}`);
});

it("reports the child's results by section, and marks its wrong questions for picking", async () => {
  const parent = await family();
  const { detailList } = await parent.get<{ detailList: QbrTitleDomain[] }>('/qbms/appQbRest/queryAppQbts', {
    qbId: test,
  });
  expect(detailList[0]).toMatchObject({ name: '一、选择题', allTotalScore: 12 });
  // `isCorrect` is 1 for a wrong answer: key C with choice A gives 1, key C with choice C gives 0.
  expect(detailList[0]!.questionBankTopicDomains).toMatchObject([
    { answerContent: 'C', selectAnswer: 'A', isCorrect: 1 },
    { answerContent: 'C', selectAnswer: 'C', isCorrect: 0 },
    { answerContent: 'A', selectAnswer: 'A', isCorrect: 0 },
    { answerContent: 'C', selectAnswer: 'A', isCorrect: 1 },
  ]);
  const wrong = (await rowsOf(parent)).detailList.filter(({ isCorrect }) => isCorrect === 1);
  // Questions 1 and 4 are the two wrong ones in the section above; 8 comes from a later section.
  // Headings have no result and drop out.
  expect(wrong.map(({ questionNumber }) => questionNumber)).toEqual(['1.', '4.', '8.']);
});

it("gives the marking teacher a student's boxes by page, with his results in them", async () => {
  const wang = await teacher();
  // Headings stand before their questions, so the last row is a question.
  const last = (await rowsOf(wang)).detailList.at(-1)!;
  const request = { qbId: test, studentId: studentId(organIds.first, 35, 7), qbtIds: [last.id] };
  // The reply is keyed by page, and `toEqual` allows neither a second page nor a second box beside
  // the one asked for.
  expect(await wang.get('/qbms/bbbRest/queryOneStudentQbMarks', request)).toEqual({
    Paper_A4P_1207: [expect.objectContaining({ yqId: last.id, userMarkDomain: expect.anything() as unknown })],
  });
  const students = await wang.get<object[]>('/qbms/userMarkRest/queryOrganOnePageQbWriteDetails', request);
  // This call answers for the class although the request names one student. The list counts from
  // 0, so index 6 is the seventh.
  expect(students[6]).toMatchObject({ name: '陈晨', checkStatus: 3, studentFlawSweeperDomains: [{ userScore: 8 }] });
  expect(students[12]).toMatchObject({ name: '李四', commitStatus: 1, checkStatus: 1 });
});

describe('a basket', () => {
  const entries = (...ids: string[]) => ({ qbtRedisDomains: ids.map((id) => ({ questionBankTopicId: id })) });
  const add = '/qbms/qbRest/addOwnQbtToRedis';
  const idsIn = async (device: TestDevice, scope: object) =>
    (await device.get<Row[]>('/qbms/qbRest/queryOwnQbtRedis', scope)).map(({ id }) => id);

  it('keeps questions and similar topics once, in the order of adding, by owner, kind, subject and grade', async () => {
    const wang = await teacher();
    // The first row is a heading and is skipped. The cast tells the compiler that the two
    // questions after it exist.
    const [, one, two] = (await rowsOf(wang)).detailList as [PickingRow, PickingRow, PickingRow];
    const similar = one.topicMatchDomains[0]!.matchId;
    const scope = { qbtRedisKeyType: 3, ...ninthMaths };
    // The similar topic goes in by its `matchId`, in the same field as a question's id.
    // `editionId` is sent only here, and the basket is still found without it, so the edition does
    // not separate baskets.
    await wang.get(add, { ...scope, editionId: '201', ...entries(two.id, similar) });
    // `two` is added again but keeps its first place, which gives two, similar, one.
    await wang.get(add, { ...scope, ...entries(one.id, two.id) });
    expect(await idsIn(wang, scope)).toEqual([two.id, similar, one.id]);
    // Changing a single field of the scope leads to another basket, which is empty. The owner
    // counts as well, as the family's empty basket shows.
    for (const other of [{ gradeId: '108' }, { subjectId: '1' }, { qbtRedisKeyType: 1 }])
      expect(await idsIn(wang, { ...scope, ...other })).toEqual([]);
    expect(await idsIn(await family(), scope)).toEqual([]);
    expect((await (await teacher('黄建国')).post(add, { ...scope, ...entries(one.id) })).errCode).toBe(forbidden);

    await wang.get('/qbms/qbRest/deleteOwnQbtRedis', { ...scope, ...entries(similar) });
    expect(await idsIn(wang, scope)).toEqual([two.id, one.id]);
    await wang.get('/qbms/qbRest/deleteOwnAllQbtRedis', scope);
    expect(await wang.get('/qbms/qbRest/queryOwnQbtRedisCounts', scope)).toBe(0);
  });
});

it('finds banks by every field', async () => {
  const wang = await teacher();
  // `semester: null` and `gradeIds: []` must not rule everything out: a bank is still found in
  // both rows.
  const cases: [filter: object, names: string[]][] = [
    [{ qbType: 2, areaId: '330000' }, ['2023年杭州市中考数学模拟卷']],
    [{ qbType: 2, qbYear: '2022', semester: null }, ['2022年南京市九年级数学期末卷']],
    [{ semester: '3', gradeIds: [] }, ['2023年杭州市中考数学模拟卷']],
    [{ qbType: 1, gradeIds: ['108'], questionBankFullName: '语文' }, ['八年级语文同步练习']],
  ];
  for (const [filter, names] of cases) {
    const { qbList } = await wang.get<{ qbList: Named[] }>('/qbms/qbRest/queryAllBkQuestionBanks', filter);
    expect(namesOf(qbList)).toEqual(names);
  }
  expect(await wang.get('/qbms/qbRest/queryOwnCheckQuestionBanks', ninthMaths)).toMatchObject({
    qbList: [{ name: '九年级数学同步练习', gradeName: '九年级', editionName: '人教版' }],
  });
});

it("numbers an aid's pages through its periods", async () => {
  const wang = await teacher();
  const questionBankId = bankId('七年级数学同步练习');
  const { dateList } = await wang.get<{ dateList: { jumpPage: number }[] }>('/qbms/qbtNeatenRest/queryNewNeatenQbts', {
    questionBankId,
  });
  // The `jumpPage` of each period is used as the page to ask for, so the test fails if the periods
  // and the pages are numbered differently.
  const [, second, third] = await Promise.all(
    dateList.map(({ jumpPage: qbPage }) =>
      wang.get('/qbms/prepareLessonRest/queryOneQbOnePagePic', { questionBankId, qbPage }),
    ),
  );
  const box = { questionBankTopicDomain: { questionBankId } };
  expect(second).toMatchObject({ qbPage: 2, maxPage: 3, qbZipPicDomain: { userMarkCanvasDatas: [box, box, box] } });
  // The third page counts towards `maxPage` but has no picture, so the field is left out of the
  // reply.
  expect(third).not.toHaveProperty('qbZipPicDomain');
});

it('gives the same textbook as a tree and level by level', async () => {
  const wang = await teacher();
  const ask = (name: string, body: object) => wang.get<Chapter[]>(`/qbms/chapterKnowledgeRest/${name}`, body);
  const textbook = { ...ninthMaths, editionId: '201' };
  const tree = await ask('queryChapterKnowledgeTree', { ...textbook, semester: '0' });
  const sections = tree[0]!.children!;
  // Without parents the call returns the chapters; with a chapter's id it returns that chapter's
  // sections. Only names are compared, since a row in the tree also carries its children.
  expect(namesOf(await ask('queryOneChapterKnowledges', { ...textbook, semester: null }))).toEqual(namesOf(tree));
  expect(namesOf(await ask('queryOneChapterKnowledges', { parentIdList: [tree[0]!.id] }))).toEqual(namesOf(sections));
  expect(await ask('queryKnowledges', { sectionIds: [sections[0]!.id] })).toEqual(sections[0]!.children);
  // An edition without chapters gives an empty list, not an error.
  expect(await ask('queryChapterKnowledgeTree', { ...textbook, editionId: '202' })).toEqual([]);
});

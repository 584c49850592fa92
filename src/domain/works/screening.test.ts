/*
 * Checks how the conditions chosen for a paper of wrong questions become a request or a refusal,
 * and how the sources to choose from are gathered. One complete set of conditions serves the
 * request tests; the refusals spread a change over it, so each row shows just what differs.
 */
import { WorkItemType } from '@/config/constants';
import { countOf, PaperKind, screeningRequest, sourcesOf } from './screening';

const conditions = {
  beginTime: '2026-03-02',
  endTime: '2026-03-04',
  classIds: ['35'],
  subjectIds: [],
  editionIds: [],
  questionBankIds: ['aid'],
  workIds: ['work'],
  examIds: ['exam'],
  chapterIds: [],
  sectionIds: [],
  knowledgeIds: ['point'],
  beginCorrectRate: 0.29,
  endCorrectRate: 0.587,
  layereds: [0, 50, 100],
  isOriginal: false,
  isSimilarity: false,
  maxCount: 15,
  gradeId: 'ninth',
};
const own = { gradeId: 'eighth', subjectId: 'maths' };

test("the request takes the classes' grade, the teacher's subject, whole days and whole percent", () => {
  // The end runs to the last second of 4 March, local time; months count from 0. In floating point
  // 0.29 * 100 falls just below 29, so plain rounding down would give 28, yet 0.587 must still
  // give 58. `layereds` is left out of the request.
  expect(screeningRequest(PaperKind.layered, conditions, own)).toEqual({
    beginTime: new Date(2026, 2, 2).getTime(),
    endTime: new Date(2026, 2, 4, 23, 59, 59).getTime(),
    ctchClassIds: ['35'],
    gradeId: 'ninth',
    subjectId: 'maths',
    beginCorrectRate: 29,
    endCorrectRate: 58,
    questionBankIds: ['aid', 'work', 'exam'],
    chapterIds: [],
    sectionIds: [],
    knowledgeIds: ['point'],
    pushErrorCount: 15,
  });
});

// Several rows lack more than one thing and so fix the order of the checks: class, rule, grade,
// subject, count. The second lacks rule, subject and count, and the rule is named. "-3" doesn't
// start with a digit, so countOf gives "".
test.each([
  [PaperKind.unified, { classIds: [] }, own, '请选择班级'],
  [PaperKind.unified, { maxCount: 0 }, {}, '请选择配题规则'],
  [PaperKind.layered, { gradeId: undefined }, {}, '请选择班级'],
  [PaperKind.layered, { maxCount: 0 }, {}, '请选择学科'],
  [PaperKind.individual, { maxCount: countOf('-3') }, own, '请输入推送题目数'],
] as const)('kind %i with %j is refused', (kind, changed, defaults, refusal) => {
  expect(screeningRequest(kind, { ...conditions, ...(changed as object) }, defaults)).toEqual({ refusal });
});

test('what several classes have been given is listed once, under its kind', () => {
  // An own work takes its kind from `qrType`; a teaching aid is known by `isQbOrQbr` alone.
  const homework = { isQbOrQbr: 2, questionRegroupDomain: { id: 'w', name: '作业', qrType: 1 } };
  const period = { isQbOrQbr: 1, questionBankDomain: { id: 'a', name: '教辅' } };
  const idsOf = (kind: WorkItemType) => sourcesOf([homework, period, homework, period], kind).map(({ id }) => id);
  expect([WorkItemType.teaching, WorkItemType.work, WorkItemType.exam].map(idsOf)).toEqual([['a'], ['w'], []]);
});

/*
 * Checks the rules around a child's answers: what a tap does, when a hand-in is refused, how
 * report rows are built, how terms are chosen and what the book of wrong questions asks for. The
 * cases run pure functions on small records, mostly made by `question`, and compare plain results.
 * Several cases fix the order in which conditions are tested, since more than one applies to them.
 */
import { figure } from '@/domain/reports/figure';
import { reportRows, type AnsweredQuestion } from './report';
import { answerOf, submissionOf, tapOption, tooLate } from './submission';
import { storedTerm, termAfterTap, termIn, termOf } from './terms';
import { filterLabel, wrongRequest } from './wrongBook';

/**
 * By default an unlocked question that takes one answer from four options, so a case names only
 * where it differs.
 */
const question = (fields: Partial<AnsweredQuestion>) => ({
  id: '1',
  topicId: 't',
  qbTypeId: 102,
  optionCount: 4,
  ...fields,
});
/**
 * The lock is recognised by how the remark begins, so the trailing " 2" must not matter.
 */
const locked = { studentFlawSweeperDomain: { remark: 'autoPenPoint 2' } };

// With one answer allowed, a tap on the chosen option does nothing, and the lock is silent too;
// both come before the deadline. Type 117 takes several answers, so its tap on B would be a change
// and meets the refusal.
it.each([
  ['the chosen single answer stays, also too late', {}, 'B', 1, false, {}],
  ['another takes its place', {}, 'B', 3, true, { answer: 'D' }],
  ['the last of several letters can go', { qbTypeId: '103' }, 'B', 1, true, { answer: '' }],
  ['a locked one says nothing, also too late', locked, 'B', 0, false, {}],
  ['too late', { qbTypeId: 117 }, 'B', 1, false, { refusal: tooLate }],
])('a tap: %s', (_, fields, answer, index, isInTime, outcome) =>
  expect(tapOption(question(fields), answer, index, isInTime)).toEqual(outcome),
);

it('a question that has become locked takes its stored answer', () =>
  expect(answerOf(question({ ...locked, selectAnswer: 'A' }), { 1: 'B' })).toBe('A'));

it('a hand-in is checked in order, and asks only for what can be answered', () => {
  // None of these may block the hand-in: one has no options, one is locked without a stored
  // answer, one is of a written type. Question 4 below drops out because its section scores 0.
  const unasked = [
    question({ id: '2', optionCount: 0 }),
    question({ id: '3', ...locked }),
    question({ id: '5', qbTypeId: '107', optionCount: 2 }),
  ];
  const detailList = [
    { allTotalScore: 5, questionBankTopicDomains: [question({}), ...unasked] },
    { allTotalScore: 0, questionBankTopicDomains: [question({ id: '4' })] },
  ];
  const entries = [expect.objectContaining({ questionBankTopicId: '1', selectAnswer: 'C' })];
  expect(submissionOf({ detailList }, {}, 0, false)).toEqual({ refusal: tooLate });
  expect(submissionOf({ detailList }, {}, 0, true)).toEqual({ refusal: '请全部选择后提交！' });
  // Without `questionRegroupDomain` photos are required; an empty one, as in the next case, leaves
  // them optional.
  expect(submissionOf({ detailList }, { 1: 'C' }, 0, true)).toEqual({ refusal: '按页拍照上传答案后才能提交' });
  expect(submissionOf({ detailList, questionRegroupDomain: {} }, { 1: 'C' }, 0, true)).toEqual({ entries });
});

it("a report's rows follow its sections", () => {
  const topics = [question({ isTitle: 2 }), question({ qbTypeId: '120' }), question({ qbTypeId: 107 })];
  // Sixty wide characters weigh 120 against the limit of 100, so fifty stay, and the dots follow
  // the total.
  const titled = { name: '题'.repeat(60), isShowOwn: 0, isShowTotalScore: 0, allTotalScore: 30 };
  expect(reportRows([titled, { name: '二', questionBankTopicDomains: topics }])).toMatchObject([
    { title: `${'题'.repeat(50)}(30分）...` },
    ...['text', 'objective', 'other'].map((kind) => ({ kind })),
  ]);
  expect([85.456, '90.0', undefined, 'x'].map(figure)).toEqual([85.46, 90, 0, 0]);
});

it('the entrance exam is a term of one grade only', () => {
  expect([termAfterTap('109', 1, 3), termAfterTap('400', 1, 3), termAfterTap('109', 1, 1)]).toEqual([1, 3, -1]);
  // An exam term kept from another grade falls back to 0, while having no term stays -1.
  expect([termIn('109', 3), termIn('400', 3), termIn(undefined, -1)]).toEqual([0, 3, -1]);
  expect(['2', '4', '1.5', 'x'].map(storedTerm)).toEqual([2, -1, -1, -1]);
});

// The id '0' becomes null before the lookup, which finds the whole year at place 2.
it('a semester is known by its id, since each school lists them in its own order', () =>
  expect(['2', '1', 3, '0'].map((id) => termOf({ id }))).toEqual([1, 0, 3, 2]));

it('the book asks for chapters only beside an edition', () => {
  // The rates are picked for their rounding: 0.29 * 100 falls just below 29 in floating point yet
  // must give 29, while 0.855 must give 85, not 86.
  const filter = {
    beginTime: '2024-03-04',
    endTime: '2024-03-05',
    beginCorrectRate: 0.29,
    endCorrectRate: 0.855,
    termIndex: 2,
    questionBankIds: ['a'],
    examIds: ['e'],
    workIds: ['w'],
    chapterIds: ['c'],
    sectionIds: [],
    knowledgeIds: [],
    editionIds: [],
    isOriginal: true,
    isSimilarity: false,
    layereds: [],
  };
  expect(wrongRequest(filter)).toMatchObject({
    semester: null,
    beginCorrectRate: 29,
    endCorrectRate: 85,
    questionBankIds: ['a', 'e', 'w'],
    chapterIds: [],
  });
  const narrowed = wrongRequest({ ...filter, editionIds: ['1'], termIndex: -1 });
  expect(narrowed).toMatchObject({ semester: undefined, chapterIds: ['c'] });
});

// In the last case the grade is in no list and adds nothing, but the subject still shows.
it.each([
  [{ termIndex: -1 }, '请选择'],
  [{ termIndex: 1 }, '下'],
  [{ termIndex: -1, gradeId: 'gone', subjectId: '2' }, '数学 '],
])('the label of %j', (course, label) => expect(filterLabel(course, [], [{ id: '2', name: '数学' }])).toBe(label));

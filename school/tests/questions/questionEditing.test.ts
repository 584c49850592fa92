/** @jest-environment node */
import type { QuestionBankTopicDomain } from '@/domain/works/question';
import { recognise } from '../../rules/recognition/recognise';
import { workId } from '../../seed/works/workId';
import { forbidden, seededSchool } from '../cycleFixture';

/**
 * Edits questions in seeded works and checks the rules that turn printed lines into headings and
 * questions. The editing tests read rows with `rowsOf`, send changes or deletions by id and read
 * again. One save takes a list in which a row with an id is updated and a row without one is
 * added. The recognition tests need no device: they hand lines and style names straight to
 * `recognise`.
 */
const { teacher, family } = seededSchool();
type Teacher = Awaited<ReturnType<typeof teacher>>;

const update = '/qbms/qbtNeatenRest/updateAppQbts';
const remove = '/qbms/questionBankTopicRest/deleteQuestionBankTopics';
const replace = '/qbms/questionBankTopicRest/uploadQuestionBankTopicsWordToDb';
const add = '/qbms/qbtNeatenRest/forceAddNeatenQbtV2';
const answered = workId('二次函数的图象与性质');

/**
 * Returns the rows unfiltered, headings included, so an index counts headings as well as
 * questions.
 */
async function rowsOf(device: Teacher, questionRegroupId: string) {
  const path = '/qbms/qbRest/queryQuestionRegroupToCheck';
  return (await device.get<{ detailList: QuestionBankTopicDomain[] }>(path, { questionRegroupId })).detailList;
}

test('a list that is saved as it was read stays as it was; a new question is stored cleaned, at its place', async () => {
  const wang = await teacher();
  const before = await rowsOf(wang, answered);
  const added = { questionBankId: answered, questionNumber: 2, topicContent: '甲<script>a()</script>' };
  // The whole list is sent, with the new row third and without an id. Its position in the list
  // decides where it is stored.
  await wang.get(update, [...before.slice(0, 2), added, ...before.slice(2)]);
  const after = await rowsOf(wang, answered);
  // `splice` takes the new row out of `after` while checking it, so the comparison below sees only
  // the old rows. The order of these steps matters. The script element is gone with its content,
  // and a question sent without a score gets 1.
  expect(after.splice(2, 1)).toMatchObject([{ topicContent: '甲', score: 1 }]);
  const texts = (rows: QuestionBankTopicDomain[]) =>
    rows.map((row) => [row.topicId, row.topicContent, row.answerContent]);
  expect(texts(after)).toEqual(texts(before));
});

test('what a teacher rewrites for a work of hers is offered to nobody as a similar question', async () => {
  const wang = await teacher();
  const chen = await family();
  const { topicId, id } = (await rowsOf(wang, answered))[1]!;
  const basket = { qbtRedisKeyType: 1, subjectId: '2', gradeId: '109' };
  await wang.get('/qbms/qbRest/addOwnQbtToRedis', { ...basket, qbtRedisDomains: [{ questionBankTopicId: id }] });
  // Making the paper gives the question a place in the teacher's own work; rewriting it there must
  // not reach the topic that others are offered.
  const { qbrId } = await wang.get<{ qbrId: string }>('/qbms/qbRest/addOwnQbtRedisToDb', basket);
  const offered = () => chen.get('/qbms/qbRest/queryOwnOneStudentMatchQbts', { topicId });
  const before = await offered();
  const [picked] = await rowsOf(wang, qbrId);
  await wang.get(update, [{ id: picked!.id, topicContent: '下周的考题' }]);
  // Shows first that the rewrite took effect. Without that, an unchanged offer would prove
  // nothing.
  expect((await rowsOf(wang, qbrId))[0]).toMatchObject({ topicContent: '下周的考题' });
  expect(await offered()).toEqual(before);
});

test('only the owner edits, and a question with answers stays', async () => {
  const wang = await teacher();
  const liu = await teacher('刘洋');
  const { id } = (await rowsOf(wang, answered))[1]!;
  const emptied = { questionBankId: answered, questionBankTopicDomains: [] };
  // Replacing a work's questions with an empty list deletes them all, so it must be refused just
  // like a plain deletion.
  const deletions = [
    [remove, [{ id }]],
    [replace, emptied],
  ] as const;
  // A colleague is refused all four calls for lack of ownership. The owner is refused only the two
  // that would delete, and for another reason: the students' answers.
  for (const [path, body] of [...deletions, [update, [{ id, score: 9 }]], [add, { id }]] as const)
    expect(await liu.post(path, body)).toMatchObject({ errCode: forbidden });
  for (const [path, body] of deletions)
    expect(await wang.post(path, body)).toMatchObject({ errMsg: '该题已有学生作答，不能删除' });

  const unanswered = workId('一元二次方程巩固练习');
  const before = await rowsOf(wang, unanswered);
  // The list mixes a question that could go with one that has answers. It is refused as a whole,
  // and the first question stays too.
  expect(await wang.post(remove, [{ id: before[0]!.id }, { id }])).toMatchObject({ status: 1 });
  expect(await rowsOf(wang, unanswered)).toEqual(before);
});

test('whoever saves a question that another device has deleted learns which one it is', async () => {
  const wang = await teacher();
  const add = (questionNumber: string) => ({ questionBankId: answered, questionNumber });
  await wang.get(update, [add('甲'), add('乙')]);
  // New rows without a neighbour go to the end, so the last two are the ones just added.
  const rows = (await rowsOf(wang, answered)).slice(-2);
  await wang.get(remove, [{ id: rows[0]!.id }]);
  // The message names the deleted question by its `questionNumber`, 甲. Saving again without that
  // row goes through.
  expect(await wang.post(update, rows)).toMatchObject({ errMsg: '题目 甲 已在别处删除，请在此也删除后再保存' });
  await wang.get(update, rows.slice(1));
});

// Each row gives styles, prefixes, lines and the numbers expected to start a question. '2.5米' is a
// decimal and starts none, '3) 丙' lacks its opening bracket, and '2 乙' has no bracket after the
// number. Styles and prefixes are comma-separated lists. In '(，Q1,' the full-width comma separates
// too, and the empty entry at the end matches nothing, or '1. 丙' would count.
test.each([
  ['number', '', ['前言', '1. 长', '2.5米', '2、宽'], ['1.', '2、']],
  ['braceNumberBrace,', '', ['（1）甲', '( 2 ) 乙', '3) 丙'], ['（1）', '( 2 )']],
  ['numberBrace', '', ['1 (  ) 甲', '2 乙'], ['1']],
  ['braceBraceNumber,other', '', ['（ ）1. 甲', '② 乙'], ['（ ）1.', '②']],
  ['', '(，Q1,', ['(甲', 'Q1 乙', '1. 丙'], ['(', 'Q1']],
])(
  'the styles "%s" and prefixes "%s" start questions',
  (topicContentUseTypes, specialtopicUsePrefixs, lines, numbers) => {
    const found = recognise(lines, { titleUseTypes: '', topicContentUseTypes, specialtopicUsePrefixs });
    expect(found.map(({ questionNumber }) => questionNumber)).toEqual(numbers);
  },
);

test('a heading printed with the radical for its numeral is one', () => {
  // U+2F00 looks like the numeral 一 but is another character, so a plain comparison would miss it.
  // The number comes back with the ordinary numeral.
  const found = recognise(['\u2f00、选择', '1. 甲'], { titleUseTypes: 'china', topicContentUseTypes: 'number' });
  expect(found).toMatchObject([{ isTitle: 0, questionNumber: '一、' }, { isTitle: 1 }]);
});

test('options and blanks tell the type, and text never becomes markup', () => {
  const lines = ['（一）选择', '1. a<b', 'A. 1 B. 2 C. 3', '2. 是____', '3. 证明'];
  // （一） is stored as 一、. The option line joins its question with a `<br>`, and its three letters
  // give `optionCount` 3 and type 102. A blank gives 101, and a question with neither gives 107.
  // The printed `<` is escaped, so the only markup is what the recogniser adds.
  expect(recognise(lines, { titleUseTypes: 'braceChinaBrace', topicContentUseTypes: 'number' })).toMatchObject([
    { isTitle: 0, questionNumber: '一、', topicContent: '选择' },
    { qbTypeId: '102', optionCount: 3, topicContent: 'a&lt;b<br>A. 1 B. 2 C. 3' },
    { qbTypeId: '101' },
    { qbTypeId: '107' },
  ]);
});

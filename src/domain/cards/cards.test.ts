/*
 * Runs small cards through the check before publishing, the shaping of what is sent, and the
 * opening of stored data. The cards come from `batchSection`, as a new section would, and get
 * their answers afterwards.
 */
import { batchSection, sectionsOfStored, shownScore, withOptionCount, type CardSection } from './card';
import { cardRefusal, publishedSections } from './publishCheck';

/**
 * One question for each answer, all of one type and worth 2 points; no answers make a section
 * without questions.
 */
function card(qbTypeId: number, answers: string[], optionCount = 4): CardSection[] {
  const section = batchSection({ name: '一、题', qbTypeId, start: 1, end: answers.length, optionCount, score: 2 });
  section.questionBankTopicDomains.forEach((question, place) => (question.answerContent = answers[place]!));
  return [section];
}

// In a template "A", blank, "B" is refused at the blank, because an answer follows it, while "A",
// blank, blank passes. With seven options the same gap gets the message for that type.
test.each([
  [[], false, '请至少添加一个题型'],
  [card(104, ['']), false, '单选题/判断题请选择一个答案'],
  [card(117, ['A']), false, '双选题请选择两个答案'],
  [card(103, ['AB', '']), false, '多选题请至少选择一个答案'],
  [card(103, ['AB'], 7), false, '7选5题型只能选择一个答案'],
  [card(107, ['']), false, undefined],
  [card(103, ['']), true, '请至少选择一个答案'],
  [card(103, ['A', '', 'B']), true, '请至少选择一个答案'],
  [card(103, ['A', '', 'B'], 7), true, '7选5题型只能选择一个答案'],
  [card(103, ['A', '', '']), true, undefined],
])('the check before publishing, case %#', (sections, isTemplate, refusal) =>
  expect(cardRefusal(sections, isTemplate)).toBe(refusal),
);

test("a template's types follow its answers, and its unanswered end is dropped", () => {
  const types = (sections: CardSection[], isTemplate: boolean) =>
    publishedSections(sections, isTemplate)[0]!.questionBankTopicDomains.map(({ qbTypeId }) => qbTypeId);
  const template = card(103, ['A', 'AB', 'ABCD', '']);
  // One, two and four letters make three different types of what was entered as 103.
  expect(types(template, true)).toEqual([102, 117, 103]);
  // Three answered questions at 2 points; the blank one adds nothing.
  expect(shownScore(template[0]!, true)).toBe(6);
  expect(types(card(103, ['A']), false)).toEqual([103]);
  // Seven options change the type even outside a template.
  expect(types(card(102, ['G'], 7), false)).toEqual([120]);
});

test('fewer options take their letters out of an answer, and leave other answers alone', () =>
  expect(['ACD', '对', '<p>D</p>'].map((answer) => withOptionCount(answer, 3).answerContent)).toEqual([
    'AC',
    '对',
    '<p>D</p>',
  ]));

test('a stored card with gaps opens', () => {
  const [full, empty] = sectionsOfStored([
    { qbTypeId: '102', questionBankTopicDomains: [{ id: '1', topicId: '1' }] },
    {},
  ]);
  // The type comes from the section and stays a text, as it was stored.
  expect(full!.questionBankTopicDomains).toMatchObject([{ qbTypeId: '102', answerContent: '', optionCount: 4 }]);
  expect(empty!.questionBankTopicDomains).toEqual([]);
});

/*
 * Exercises the editor's rows: renumbering, picked stems, changes of type and option count, and
 * the numbering styles that are sent. Answers are compared after `settled`, which shows what a
 * question can have of its answer while the row itself goes on unsettled.
 */
import { editorTypes } from '@/domain/works/questionTypes';
import { hasFormula, settled } from './editedQuestion';
import { numberingOf } from './numberingStyles';
import {
  edited,
  hasLostAnswer,
  questionAfter,
  rowOf,
  withoutRow,
  withPickedStems,
  withRow,
  type QuestionRow,
} from './questionRows';

/**
 * A number ending in "、" makes a heading, any other a question.
 */
const rowsOf = (...numbers: string[]) =>
  numbers.map((questionNumber) => rowOf({ questionNumber, isTitle: questionNumber.endsWith('、') ? 0 : 1 }));
const numbers = (rows: QuestionRow[]) => rows.map(({ question }) => question.questionNumber);

test('numbers move up to the next heading, and one that cannot be read stays', () => {
  const rows = rowsOf('3.', '(4)', '1-2', '二、', '5.');
  // The row added after "3." gets 4, so "(4)" moves to 5. "5." stays because a heading lies
  // between.
  expect(numbers(withRow(rows, 1, rowOf(questionAfter(rows[0]!.question))))).toEqual(['3.', 4, 5, '1-2', '二、', '5.']);
  expect(numbers(withoutRow(rows, 0))).toEqual([3, '1-2', '二、', '5.']);
  // With no readable number to count on from, numbering starts at 1.
  expect(questionAfter({ questionNumber: '1-2' }).questionNumber).toBe(1);
});

test('picked stems are paired with questions only', () => {
  const picked = [{ isTitle: 2, showQbtContent: '材料' }, { showQbtContent: '甲' }];
  const stems = withPickedStems(rowsOf('一、', '1', '2'), picked).map(({ question }) => question.topicContent);
  // The heading gets no stem, the picked entry with `isTitle` 2 is passed over, and the last
  // question goes without because the picks have run out.
  expect(stems).toEqual([undefined, '甲', undefined]);
});

// The first two types cut the answer to one and two picks, 103 loses the "G" that it doesn't
// offer, and 107 keeps it all as text.
test.each([
  ['102', 'ABC', 'A'],
  ['117', 'ABC', 'AB'],
  ['103', 'ACG', 'AC'],
  ['107', 'ACG', 'ACG'],
])('as type %s the answer %s becomes %s', (type, answerContent, kept) => {
  const row = edited(rowOf({ qbTypeId: '120', answerContent }), { qbTypeId: type });
  expect(settled(row.question, editorTypes).answerContent).toBe(kept);
});

// prettier-ignore
test.each([
  ['an option less',       [{ optionCount: 4 }],                            '',   [{ optionCount: 5 }]],
  ['another type',         [{ qbTypeId: '104' }],                           '',   [{ qbTypeId: '102' }]],
  ['a type with a text',   [{ qbTypeId: '101' }],                           'E',  [{ qbTypeId: '102' }]],
  ['all of that',          [{ optionCount: 2 }, { qbTypeId: '117' }],       '',   [{ qbTypeId: '102' }, { optionCount: 5 }]],
])('an answer outlives %s', (_, slip, shown, back) => {
  // "E" is the last of five options, so it is the first to go when the count shrinks.
  const start = rowOf({ qbTypeId: '102', optionCount: 5, answerContent: 'E' });
  const slipped = slip.reduce(edited, start);
  // The settled question is only looked at and never put back into the row; otherwise "E" would be
  // gone for good before the way back.
  expect(settled(slipped.question, editorTypes).answerContent).toBe(shown);
  expect(hasLostAnswer(slipped, editorTypes)).toBe(shown === '');
  const restored = back.reduce(edited, slipped);
  expect(settled(restored.question, editorTypes)).toEqual(start.question);
  expect(hasLostAnswer(restored, editorTypes)).toBe(false);
});

test("a picture's data is no formula", () => {
  // The data spells "frac", but is cut out before the search.
  expect(hasFormula('<img src="data:image/png;base64,AAfracAA">')).toBe(false);
  expect(hasFormula('$\\frac{1}{2}$')).toBe(true);
});

test('the custom style is sent as its text, never as a code', () => {
  const chosen = { headings: ['zidingyi', 'other', 'chinaBrace,chinaBracket,'], questions: [] };
  // The custom text keeps its own trailing comma beside the one that joins it to "other", hence
  // two in a row. No style is chosen for questions, so "Q" appears nowhere.
  expect(numberingOf(chosen, { headings: '', questions: 'Q' })).toEqual({
    titleUseTypes: 'chinaBrace,chinaBracket,,other',
    specialTitleUsePrefixs: '',
  });
});

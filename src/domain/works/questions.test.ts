/*
 * Checks how a press on an option changes a stored answer, how question types are looked up, and
 * how the sections of a work turn into a flat list. Type ids appear both as numbers and as texts
 * throughout, since either form must find the same type. The section tests go from named sections
 * to heading rows and then to the score.
 */
import { isOptionChosen, toggleAnswer } from './answerContent';
import { isHeading } from './question';
import { cardTypes, defaultOptionCount, isObjective, publishedType } from './questionTypes';
import { flattenSections, totalScore } from './sections';

// Each row holds a label, the type, the stored answer, the pressed option counted from 0, the pick
// limit handed in and the answer expected. Type 117 keeps two letters although the limit is 1,
// while 120 follows it: with 1, "A" gives way to "G"; with 5, "ABCD" grows to "ABCDG".
test.each([
  ['letters are sorted', 103, 'C', 0, 1, 'AC'],
  ['the last letter can go', '103', 'A', 0, 1, ''],
  ['a double choice takes no third', '117', 'AB', 2, 1, 'AB'],
  ['but gives one up', 117, 'AB', 0, 1, 'B'],
  ['a single choice is replaced', '102', 'A', 3, 1, 'D'],
  ['and never cleared', 102, 'A', 0, 1, 'A'],
  ['odd options of a judgement are wrong', '104', '对', 3, 1, '错'],
  ['five of seven is single on a card', 120, 'A', 6, 1, 'G'],
  ['and takes five elsewhere', 120, 'ABCD', 6, 5, 'ABCDG'],
  ['but no sixth', 120, 'ABCDE', 6, 5, 'ABCDE'],
  ['what a former type left is dropped', 103, '对', 9, 1, 'J'],
  ['no answer yet', 117, undefined, 1, 1, 'B'],
])('a press on an option: %s', (_, qbTypeId, answerContent, index, picks, answer) => {
  expect(toggleAnswer({ qbTypeId, answerContent }, index, picks)).toBe(answer);
});

test('a judgement shows only its first two options as chosen', () => {
  // Pressing option 3 also yields "错", so marking by odd index would give [1, 3] here.
  const chosen = [0, 1, 2, 3].filter((index) => isOptionChosen({ qbTypeId: '104', answerContent: '错' }, index));
  expect(chosen).toEqual([1]);
});

test('types are known by value, and an unknown one is subjective', () => {
  // "555" and undefined match no entry and get the fallback of 2; 104 and 107 have their 2 from
  // the table.
  expect(['102', 120, '104', 107, '555', undefined].map(defaultOptionCount)).toEqual([4, 7, 2, 2, 2, 2]);
  expect(['104', 117, '101', '555'].map(isObjective)).toEqual([true, true, false, false]);
  expect([publishedType('103', 7), publishedType(103, 6), publishedType(107, 7)]).toEqual([120, 103, 107]);
  expect(cardTypes.map(({ qbtypeId }) => qbtypeId).join()).toBe('104,102,117,103,101,107,106,99');
});

test('sections become rows under their headings', () => {
  const question = (id: string, score: number) => ({ id, topicId: id, isTitle: 1, score });
  const sections = [
    { name: '一、选择、判断', questionBankTopicDomains: [question('a', 3), question('b', 4)] },
    { name: '附加题', questionBankTopicDomains: [question('c', 10)] },
  ];
  const rows = flattenSections(sections);
  expect(rows.map(isHeading)).toEqual([true, false, false, true, false]);
  // Only the first "、" ends the number, so the second stays in the text. Without one, indexOf
  // gives -1, the cut falls at 0 and the whole name is text.
  expect(rows[0]).toMatchObject({ questionNumber: '一、', showQbtContent: '选择、判断', isFirst: true });
  expect(rows[3]).toMatchObject({ questionNumber: '', showQbtContent: '附加题', isFirst: false });
  expect(totalScore(sections)).toBe(17);
});

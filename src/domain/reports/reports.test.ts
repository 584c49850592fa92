/*
 * Exercises the helpers behind the reports: tables, summaries, charts, options, names, selection,
 * score bands and a student's history. The inputs mix numbers, texts, null and missing values,
 * since figures may arrive in any of these forms. Each test builds its own data and pins exact
 * texts or positions, so a change in rounding or in the handling of missing values can show in
 * several of them.
 */
import type { ClassStudent } from '@/domain/classes/classStudent';
import { Check } from '@/domain/marking/students';
import { bareNumber } from '@/domain/works/question';
import { afterEditing, typedBound, type BandFilter } from './bandFilter';
import { deviationOf, figureText } from './figure';
import { hasNoDeviation, historyCharts } from './gradeCharts';
import { questionLabel, reportFileName } from './names';
import { optionRows, orderedQuestions, subQuestionRows } from './questions';
import { allOrNone } from './selection';
import { pagesOfWorks, studentEntries } from './studentHistory';
import { classSummary, workTimeSummary } from './summaries';
import { briefAverage, briefTable, cellText, isWrongCell, studentsTable, workTimeTable } from './tables';
import type { QuestionReportRow } from './workReports';

const upTo = (count: number) => Array.from({ length: count }, (_, place) => place);

test('the students’ table takes texts for numbers, and keeps short rows under their columns', () => {
  // The record's answers are matched to the columns by position, so the entries below follow the
  // order of the questions above.
  const entry = (qbTypeId: string, record: object) => ({ qbTypeId, studentFlawSweeperDomain: record });
  const { header, rows } = studentsTable({
    questionBankTopicDomains: [
      { questionNumber: '1.', qbTypeId: '102', answerContent: 'C', score: 5 },
      { questionNumber: '4.1', qbTypeId: '107', avgScore: 3.5, score: '5' },
    ],
    baseReports: [
      {
        studentNum: 7,
        name: '张三',
        userTotalScore: '91.5',
        questionBankTopicDomains: [
          entry('102', { userAnswer: 'undefined', userScore: 2, isCorrect: 1 }),
          entry('107', { userScore: '4.00', isCorrect: 0 }),
        ],
      },
      { name: null, userTotalScore: 0 },
    ],
  });
  expect(header).toEqual(['姓名', '得分', '1', '4.1']);
  // The first row belongs to no student: it gives the key or the average score over the full
  // score. The answer "undefined" comes as a text and must not be shown; the score stands there
  // instead. A name of two characters is spread by a full-width space.
  expect(rows.map((row) => row.map(cellText))).toEqual([
    ['', '', 'C/5', '3.5/5'],
    ['07张\u3000三', '91.50', '2', '4'],
    ['', '', '', ''],
  ]);
  // The student without any records has two wrong cells, although all their cells are empty.
  expect(rows.map((row) => row.filter(isWrongCell).length)).toEqual([0, 1, 2]);
  // Without a report there is still one row, of two empty cells.
  expect(studentsTable(undefined)).toEqual({ header: [], rows: [['', '']] });
});

test('summaries leave out what is missing or zero', () => {
  // 125 seconds read as 2 minutes and 5 seconds. The zero and the null leave no label behind.
  expect(classSummary({ publishCount: 42, commitCount: 0, avgErrorCount: null, avgTimeConsuming: '125' })).toBe(
    "共42人  平均用时2'5''  ",
  );
  // A longest time of zero empties the whole text, even though a shortest time is given.
  expect(workTimeSummary({ minTimeConsuming: 30, maxTimeConsuming: 0 })).toBe('');
});

test('a total that is not final says so', () => {
  const baseReports = [
    { userTotalScore: 60.456, checkStatus: Check.marked },
    { userTotalScore: 12, checkStatus: Check.partly },
    { userTotalScore: 12 },
    { checkStatus: Check.partly },
  ];
  // Only the status "partly" adds the note; a missing status passes for final. Without a total the
  // note stands alone.
  expect(workTimeTable({ baseReports }).rows.map(([, score]) => score)).toEqual([
    '60.46',
    '12.00 批改中',
    '12.00',
    '批改中',
  ]);
});

test('figures that come with all their digits are rounded in each text', () => {
  const third = 10 / 3;
  expect(classSummary({ avgErrorCount: third } as never)).toBe('平均错3.33题  ');
  expect([third, '3.3333333333333335', 3, '', undefined].map(figureText)).toEqual(['3.33', '3.33', '3', '', '']);
  const classJsons = [{ oneClassAllScoreAvg: third }];
  // The two averages differ only far behind the point, and both are compared as "3.33".
  expect(hasNoDeviation({ classJsons, classesAllScoreAvg: 3.3333333333333335 + 1e-15 })).toBe(true);
});

test('labels and file names', () => {
  expect(['1.', '2．', '3、', 4].map((questionNumber) => bareNumber({ questionNumber }))).toEqual(['1', '2', '3', '4']);
  expect(['6．', 7].map((questionNumber) => questionLabel({ questionNumber }))).toEqual(['6题', '7题']);
  expect(reportFileName('用时报告', '班', '班12题')).toBe('班12题用时报告');
  // The fuller name has 28 characters, more than the 26 allowed, so the plain one of 25 is used
  // uncut.
  expect(reportFileName('用时报告', '长'.repeat(25), `${'长'.repeat(25)}12题`)).toBe(`${'长'.repeat(25)}用时报告`);
  // 26 characters of the name and 4 of the ending.
  expect(reportFileName('答题报告', '长'.repeat(36))).toHaveLength(30);
});

test('by accuracy, equal rates keep their order and sections come last', () => {
  const rows: QuestionReportRow[] = [{ isTitle: 0 }, { correctRate: 90 }, { correctRate: 50 }, { correctRate: 90 }];
  // `indexOf` compares by identity, which tells the two rows of 90 apart. It works because
  // ordering copies the list but not the rows in it.
  const order = (reversed: boolean) => orderedQuestions(rows, true, reversed).map((row) => rows.indexOf(row));
  expect([order(false), order(true)]).toEqual([
    [1, 3, 2, 0],
    [0, 2, 3, 1],
  ]);
});

// In the last column "!" stands before a mark that is not in the key. Single choice keeps its four
// letters in spite of a count of 6. In type 120 the letters end at F, so the key G has no line of
// its own and all six are wrong.
test.each([
  ['102', 'B', 6, '!A B !C !D'],
  ['104', '错', 2, '!对 错'],
  ['103', 'AE', 5, '正确答案：AE A !B !C !D E'],
  ['120', 'G', 7, '正确答案：G !A !B !C !D !E !F'],
  ['107', '略', 2, ''],
])('the options of type %s', (qbTypeId, answerContent, optionCount, shown) => {
  const lines = optionRows({ qbTypeId, answerContent, optionCount }).flat();
  expect(lines.map(({ mark, isWrong }) => (isWrong ? '!' : '') + mark).join(' ')).toBe(shown);
});

test('an undecided sub-question counts as right', () => {
  const marks = [
    { questionId: 'b', isCorrect: 9 },
    { questionId: 'a', isCorrect: 1 },
    { questionId: 'b', isCorrect: 0 },
  ];
  // b comes first because it appears first, and its 9 and 0 both count as right.
  expect(subQuestionRows(marks).map((row) => [row.correctStudent.length, row.errStudent.length])).toEqual([
    [2, 0],
    [0, 1],
  ]);
});

test('a missing count of the brief is none, and an empty cell', () => {
  const students = [3, undefined].map(
    (allSfsCount) => ({ name: '张三', studentNum: 305, allSfsCount }) as ClassStudent,
  );
  // 3 and none average 1.5, which comes out as 2.
  expect(briefAverage(students)).toBe(2);
  // Of the number 305 only the last two digits stand before the name.
  expect(briefTable(students, 'file').rows).toEqual([
    ['05张三', '', 3, ''],
    ['05张三', '', '', ''],
  ]);
});

test('"all" picks at most ten, and none the next time', () => {
  expect(allOrNone([], upTo(25), 10)).toEqual(upTo(10));
  // Ten is the limit, so ten picked already count as all, though 25 are there; below, six of six
  // do.
  expect(allOrNone(upTo(10), upTo(25), 10)).toEqual([]);
  expect(allOrNone(upTo(6), upTo(6), 10)).toEqual([]);
});

// Each row gives the field that was left, what was typed over the defaults, and the value the
// field ends with. A lowest score of 120 stops at the highest, 100, or at 99 where that is empty.
// An empty lowest score counts as 0, so 50 stays. Rank 30 stays although the highest rank is 20.
test.each<[keyof BandFilter, Partial<BandFilter>, number]>([
  ['minScore', { minScore: 120 }, 100],
  ['minScore', { minScore: 120, maxScore: '' }, 99],
  ['minScore', { maxScore: 0 }, 0],
  ['maxScore', { maxScore: 50 }, 80],
  ['maxScore', { minScore: '', maxScore: 50 }, 50],
  ['minRank', { minRank: 30 }, 30],
])('leaving %s of %j gives %d', (field, typed, value) => {
  expect(afterEditing({ minScore: 80, maxScore: 100, minRank: 1, maxRank: 20, ...typed }, field)[field]).toBe(value);
});

test('a band’s field takes whole numbers only', () => {
  // 7.5 is cut to 7, "x" keeps the old 80, and an emptied field lifts the bound.
  expect(['7.5', 'x', ''].map((text) => typedBound(80, text))).toEqual([7, 80, '']);
});

test('a work without the followed class keeps its place in the charts', () => {
  const held = {
    qbJson: { name: '乙'.repeat(13) },
    classesAllScoreAvg: '70',
    classJsons: [{ id: 'a', oneClassAllScoreAvg: 72.5, rankingCount: 3 }],
  };
  // The first work has no classes at all, yet holds the first place in each array. The second name
  // has 13 characters and is cut after 12.
  expect(historyCharts([{ qbJson: { name: '甲' } }, held], 'a')).toMatchObject({
    categories: ['甲', `${'乙'.repeat(12)}...`],
    deviations: [undefined, '2.50'],
    rankCounts: [undefined, 3],
  });
  // The number 72.5 and the text "72.5" count as equal; a work without classes is not one without
  // deviation.
  expect([held, { ...held, classesAllScoreAvg: '72.5' }, { ...held, classJsons: [] }].map(hasNoDeviation)).toEqual([
    false,
    true,
    false,
  ]);
  // The difference is -0.001. `toFixed` alone would give "-0.00"; rounding first loses the sign.
  expect(deviationOf(70, 70.001)).toBe('0.00');
});

test('a student’s works run from the oldest on, in pages that begin with the newest', () => {
  const works = [
    { name: '新', oneClassAllScoreAvg: 80, studentJsons: [{ id: 'a', userTotalScore: 75 }] },
    { name: '旧', oneClassAllScoreAvg: 60, studentJsons: [{ id: 'b', userTotalScore: 60 }] },
  ];
  // Works come in with the newest first and go out with the oldest first. Student a missed the
  // older work and gets only its name there; 75 against 80 makes -5.00. Student b, who is only in
  // the older work, gets no entry.
  expect(studentEntries(works).map(({ work }) => work)).toEqual([
    [{ name: '旧' }, { name: '新', value: '-5.00', oneClassAllScoreAvg: 80, userTotalScore: 75 }],
  ]);
  // Pages of 50 are counted from the newest work, so the short one holds the oldest 20 and stands
  // first.
  expect(pagesOfWorks(upTo(120)).map((page) => [page[0], page.length])).toEqual([
    [100, 20],
    [50, 50],
    [0, 50],
  ]);
});

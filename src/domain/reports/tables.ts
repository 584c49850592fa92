/*
 * Lays out class reports as a header and rows that a screen and a spreadsheet can share. A cell is
 * a bare value or a text with a flag, and `cellText` and `isWrongCell` take either kind apart.
 * Both time tables go through `timeTable`, which wants the score already worded, while the table
 * of answers and the brief build their own rows. Missing reports and lists become empty ones on
 * the way.
 */
import type { ClassStudent } from '@/domain/classes/classStudent';
import { alignedLabel, studentLabel } from '@/domain/classes/studentLabel';
import { Check } from '@/domain/marking/students';
import { sum } from '@/domain/numbers';
import { handlerShowTime } from '@/domain/time/time';
import { bareNumber } from '@/domain/works/question';
import { isObjective } from '@/domain/works/questionTypes';
import { figureText, numberOf, orZero, twoDecimals, type Figure } from './figure';
import type { BaseReport, QuestionReportRow, ReportedStudent, StudentsReport } from './workReports';

export type TableCell = string | number | { text: string; isWrong: boolean };

/** What a screen draws and its spreadsheet holds. */
export interface ReportTable {
  header: string[];
  rows: TableCell[][];
}

export const cellText = (cell: TableCell) => (typeof cell === 'object' ? cell.text : cell);
export const isWrongCell = (cell: TableCell) => typeof cell === 'object' && cell.isWrong;

/**
 * A total of zero is left blank, just like a missing one.
 */
const totalText = (score: Figure) => (orZero(score) ? twoDecimals(score) : '');

/**
 * An objective question shows the chosen answer, or the score when there is none; other questions
 * show the score. Whole scores lose their decimals, so "3.00" becomes "3". Only an `isCorrect` of
 * 0 leaves the flag off: a student without a record gets it too.
 */
function answerCell(entry?: NonNullable<BaseReport['questionBankTopicDomains']>[number]): TableCell {
  const { userAnswer, userScore, isCorrect } = entry?.studentFlawSweeperDomain ?? {};
  // The word "undefined" can arrive as a text; emptied here, it lets the score take its place.
  const answer = userAnswer === 'undefined' ? '' : userAnswer;
  const text = isObjective(entry?.qbTypeId) ? answer || twoDecimals(userScore) : figureText(userScore);
  return { text: text.replace('.00', ''), isWrong: isCorrect !== 0 };
}

/** The first row holds each question's key or average over its full marks; the students follow. */
export function studentsTable(report?: StudentsReport | null): ReportTable {
  const questions = report?.questionBankTopicDomains ?? [];
  const keys = questions.map(
    ({ qbTypeId, answerContent, avgScore, score }) =>
      `${isObjective(qbTypeId) ? (answerContent ?? '') : figureText(avgScore)}/${figureText(score)}`,
  );
  // Answers are matched to questions by position alone, so both lists must keep one order. A
  // student's shorter list still fills the row, as `answerCell` accepts a missing entry.
  const students = (report?.baseReports ?? []).map((student) => [
    alignedLabel(student),
    totalText(student.userTotalScore),
    ...questions.map((_, place) => answerCell(student.questionBankTopicDomains?.[place])),
  ]);
  // Without a question list the header is empty, but the row of keys remains. Its two blanks stand
  // under name and total.
  return {
    header: report?.questionBankTopicDomains ? ['姓名', '得分', ...questions.map(bareNumber)] : [],
    rows: [['', '', ...keys], ...students],
  };
}

const timeTable = (rows: [student: ReportedStudent | undefined, score: string, seconds: Figure][] = []) => ({
  header: ['姓名', '得分', '用时'],
  rows: rows.map(([student, score, seconds]) => [
    alignedLabel(student),
    score,
    orZero(seconds) ? handlerShowTime(orZero(seconds)) : '',
  ]),
});

/** The average leaves out who isn't wholly marked. */
const scoreSoFar = ({ userTotalScore, checkStatus }: BaseReport) =>
  `${totalText(userTotalScore)}${checkStatus === Check.partly ? ' 批改中' : ''}`.trim();

/**
 * The row itself serves as the student, since a `BaseReport` carries the name and number.
 */
export const workTimeTable = (report?: StudentsReport | null): ReportTable =>
  timeTable(report?.baseReports?.map((row) => [row, scoreSoFar(row), row.userTotalTimeConsuming]));

export const questionTimeTable = (question?: QuestionReportRow): ReportTable =>
  timeTable(question?.allUserMarks?.map((mark) => [mark.studentDomain, totalText(mark.userScore), mark.timeConsuming]));

/** The screen marks a count of none; the file keeps numbers, and words one title otherwise. */
export function briefTable(students: ClassStudent[], shownOn: 'screen' | 'file'): ReportTable {
  // An unknown count stays blank and unflagged, unlike a zero, which gives a flagged "0" on the
  // screen and the number 0 in the file.
  const cell = (figure: Figure): TableCell => {
    const count = numberOf(figure);
    if (count === undefined) return '';
    return shownOn === 'file' ? count : { text: String(count), isWrong: count <= 0 };
  };
  return {
    header: ['姓名', '上周错题', shownOn === 'file' ? '累积错题' : '累计错题', '上周错卷'],
    rows: students.map((student) => [
      studentLabel(student),
      ...[student.lastWeekSfsCount, student.allSfsCount, student.lastWeekQbrCount].map(cell),
    ]),
  };
}

/**
 * Students without a figure count as 0 and still share in the division: 4, 3 and a missing one
 * give 7 / 3, rounded to 2. The divisor 1 gives an empty class an average of 0.
 */
export const briefAverage = (students: ClassStudent[]) =>
  Math.round(sum(students.map(({ allSfsCount }) => orZero(allSfsCount))) / (students.length || 1));

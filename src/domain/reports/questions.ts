/*
 * Prepares the rows of a question report for display: their order, who chose which option, and who
 * got each sub-question right or wrong. The functions return new arrays and leave the report as it
 * is.
 */
import { isObjective, isType, QbType } from '@/domain/works/questionTypes';
import { orZero } from './figure';
import { optionLists, type AnswerRecord, type QuestionReportRow, type SubQuestionMark } from './workReports';

export const isSection = ({ isTitle }: QuestionReportRow) => isTitle === 0;

export function orderedQuestions(rows: QuestionReportRow[], sortByAccuracy: boolean, reverseOrder: boolean) {
  // `sort` and `reverse` work in place, so the caller's rows are copied first.
  const ordered = [...rows];
  // Sections sort as 1 and questions as 0, which puts sections last; a missing rate counts as 0.
  // Reversing afterwards turns the whole list round, so sections then come first.
  if (sortByAccuracy)
    ordered.sort(
      (a, b) => Number(isSection(a)) - Number(isSection(b)) || orZero(b.correctRate) - orZero(a.correctRate),
    );
  return reverseOrder ? ordered.reverse() : ordered;
}

export interface OptionLine {
  mark: string;
  /** Not part of the key. */
  isWrong: boolean;
  students: AnswerRecord[];
}

/** Who chose what, row by row; nothing for a question without options. */
export function optionRows(question: QuestionReportRow): OptionLine[][] {
  const { qbTypeId, optionCount } = question;
  if (!isObjective(qbTypeId)) return [];
  const key = question.answerContent ?? '';
  // A mark finds its students by its place in `optionLists`, so the order of the letters matters.
  const linesOf = (marks: string, isKey = (mark: string) => mark === key) =>
    [...marks].map((mark, place) => ({ mark, isWrong: !isKey(mark), students: question[optionLists[place]!] ?? [] }));
  if (isType(qbTypeId, QbType.judge)) return [linesOf('对错')];
  if (isType(qbTypeId, QbType.single)) return [linesOf('ABCD')];
  // With several right answers a mark only has to occur in the key. At least four letters are
  // shown and at most six: a count of 2 gives A to D, 7 gives A to F.
  return [
    [{ mark: `正确答案：${key}`, isWrong: false, students: question.correctSfses ?? [] }],
    linesOf('ABCDEF'.slice(0, Math.max(4, orZero(optionCount))), (mark) => key.includes(mark)),
  ];
}

/** In the order in which the sub-questions first appear. What is not decided counts as right. */
export const subQuestionRows = (marks: SubQuestionMark[]) =>
  [...new Set(marks.map(({ questionId }) => questionId))].map((questionId) => {
    // Here `isCorrect` 1 means wrong; 0, 9 or a missing value lands among the right ones.
    const own = marks.filter((mark) => mark.questionId === questionId);
    return {
      correctStudent: own.filter(({ isCorrect }) => isCorrect !== 1),
      errStudent: own.filter(({ isCorrect }) => isCorrect === 1),
    };
  });

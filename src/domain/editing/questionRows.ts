import type { Named } from '@/domain/account/user';
import { isHeading } from '@/domain/works/question';
import { defaultOptionCount, isObjective } from '@/domain/works/questionTypes';
import { blankQuestion, hasFormula, pickedAnswer, settled, stem, type EditedQuestion } from './editedQuestion';

export interface QuestionRow {
  /** Lasts through typing, renumbering and saving. */
  key: number;
  /** Its answer is all that was picked: a letter whose option goes comes back with that. */
  question: EditedQuestion;
  /** An answer was picked at some time. */
  hadAnswer: boolean;
  /** How many options it had as each type. */
  counts?: Record<string, number | undefined>;
  /** Of the stem as it came, whatever is typed later. */
  isFormula: boolean;
  /** Its stem is yet to get the focus. */
  isNew?: boolean;
}

/** Rows of an earlier start may be taken up beside new ones. */
let lastKey = Date.now();

export const rowOf = (question: EditedQuestion, isNew?: boolean): QuestionRow => ({
  key: ++lastKey,
  question,
  hadAnswer: !!pickedAnswer(question),
  isNew,
  isFormula: hasFormula(question.showQbtContent ?? ''),
});

export const patched = (row: QuestionRow, fields: EditedQuestion) => ({
  ...row,
  question: { ...row.question, ...fields },
});

/** After a change by the teacher. A type that is chosen again has its options back. */
export function edited(row: QuestionRow, fields: EditedQuestion): QuestionRow {
  const { qbTypeId = '', optionCount } = row.question;
  const counts = { ...row.counts, [qbTypeId]: optionCount };
  const type = fields.qbTypeId;
  const options = type ? { optionCount: counts[type] ?? defaultOptionCount(type) } : {};
  const changed = patched(row, { ...options, ...fields });
  return { ...changed, counts, hadAnswer: row.hadAnswer || !!pickedAnswer(changed.question) };
}

/** Whether the machine would lose the answer by which it marks. */
export function hasLostAnswer({ question, hadAnswer }: QuestionRow, types: Named[]) {
  const { qbTypeId, answerContent } = settled(question, types);
  return hadAnswer && isObjective(qbTypeId) && !answerContent;
}

export const withoutAnswer = (row: QuestionRow) => ({ ...patched(row, { answerContent: '' }), hadAnswer: false });

/** 0 without any digit; nothing for a number such as "1-2". */
function numberOf({ questionNumber }: EditedQuestion) {
  const [first = '0', second] = String(questionNumber ?? '').match(/\d+/g) ?? [];
  return second ? undefined : Number(first);
}

/** Moves the numbers of the questions from `start` up to the next heading. */
function renumbered(rows: QuestionRow[], start: number, step: number) {
  const end = rows.findIndex(({ question }, index) => index >= start && isHeading(question));
  return rows.map((row, index) => {
    if (index < start || (end >= 0 && index >= end)) return row;
    const number = numberOf(row.question);
    const { topicSequence } = row.question;
    return patched(row, {
      ...(number !== undefined && { questionNumber: number + step }),
      ...(topicSequence !== undefined && { topicSequence: topicSequence + step }),
    });
  });
}

export function withRow(rows: QuestionRow[], index: number, row: QuestionRow, renumbers = true) {
  const moved = renumbers ? renumbered(rows, index, 1) : rows;
  return [...moved.slice(0, index), row, ...moved.slice(index)];
}

export const withoutRow = (rows: QuestionRow[], index: number, renumbers = true) =>
  (renumbers ? renumbered(rows, index + 1, -1) : rows).filter((_, place) => place !== index);

/** The new question that follows `before`. */
export const questionAfter = (before: EditedQuestion): EditedQuestion => ({
  ...blankQuestion((numberOf(before) ?? 0) + 1),
  ...(before.topicSequence !== undefined && { topicSequence: before.topicSequence + 1, page: before.page }),
  createTime: Date.now(),
});

/** Gives the questions the stems of a document's, in their order; headings are passed over on both sides. */
export function withPickedStems(rows: QuestionRow[], picked: EditedQuestion[]) {
  const partners = picked.filter((question) => !isHeading(question));
  return rows.map((row) => {
    const partner = isHeading(row.question) ? undefined : partners.shift();
    return partner ? rowOf({ ...row.question, ...stem(partner.showQbtContent), answerLine: 0 }) : row;
  });
}

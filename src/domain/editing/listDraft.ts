import { stem, type EditedQuestion } from './editedQuestion';
import { rowOf, type QuestionRow } from './questionRows';

/** A list of questions as the app left it unsaved. */
export interface ListDraft {
  rows: QuestionRow[];
  /** With the places that they had, oldest first. */
  deleted: { row: QuestionRow; index: number }[];
}

/** What still holds of it: nothing, once the work has questions that it doesn't know. */
export function besideStored({ rows, deleted }: ListDraft, stored: EditedQuestion[]): ListDraft | undefined {
  const known = new Set([...rows, ...deleted.map(({ row }) => row)].map(({ question }) => question.id));
  if (!stored.every(({ id }) => known.has(id))) return undefined;
  return { rows, deleted: deleted.filter(({ row }) => stored.some(({ id }) => id === row.question.id)) };
}

/** A new row: an editor reads its text but once. */
export function withPicture({ question }: QuestionRow, isAnswer: boolean, address: string): QuestionRow {
  const { showQbtContent = '', answerContent = '' } = question;
  const picture = `<img src="${address}">`;
  const fields = isAnswer ? { answerContent: answerContent + picture } : stem(showQbtContent + picture);
  return rowOf({ ...question, ...fields });
}

import { isHeading } from '@/domain/works/question';
import { stem, type EditedQuestion } from './editedQuestion';
import { rowOf, type QuestionRow } from './questionRows';

/** A list of questions as the app left it unsaved. */
export interface ListDraft {
  rows: QuestionRow[];
  /** With the places that they had, oldest first. */
  deleted: { row: QuestionRow; index: number }[];
  created: Created;
}

/** The new questions of an update, which doesn't answer with their ids. */
export interface Created {
  /** Of their rows. */
  keys: number[];
  /** All ids that the list has had by then. */
  known: (string | undefined)[];
  /** When the school had got it; 0 if it refused it. */
  at: number;
}

export const keysOfNew = (rows: QuestionRow[]) => rows.filter(({ question }) => !question.id).map(({ key }) => key);

/** What still holds of it: nothing, once the work has questions from elsewhere. */
export function besideStored(draft: ListDraft, stored: EditedQuestion[]): ListDraft | undefined {
  const { rows, deleted, created } = draft;
  const known = new Set([...rows, ...deleted.map(({ row }) => row)].map(({ question }) => question.id));
  const fresh = stored.filter((question) => !isHeading(question) && !known.has(question.id));
  if (fresh.length > created.keys.length) return undefined;
  const isStored = ({ question }: QuestionRow) => !question.id || stored.some(({ id }) => id === question.id);
  return { ...draft, deleted: deleted.filter(({ row }) => isStored(row)) };
}

/** A new row: an editor reads its text but once. */
export function withPicture({ question }: QuestionRow, isAnswer: boolean, address: string): QuestionRow {
  const { showQbtContent = '', answerContent = '' } = question;
  const picture = `<img src="${address}">`;
  const fields = isAnswer ? { answerContent: answerContent + picture } : stem(showQbtContent + picture);
  return rowOf({ ...question, ...fields });
}

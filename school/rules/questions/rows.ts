import { sum } from '@/domain/numbers';
import type { Database } from '../../records/database';
import type { Question } from '../../records/questions';

/** In an individual paper each student has his own rows. */
export const isQuestionOf = (question: Question, studentId: string | undefined) =>
  !studentId || !question.studentId || question.studentId === studentId;

/** Headings and questions in their order; with a student, those of his paper. */
export const rowsOf = (db: Database, workId: string, studentId?: string) =>
  db.questions
    .of(workId)
    .filter((row) => isQuestionOf(row, studentId))
    .sort((a, b) => a.sequence - b.sequence);

export const questionsOf = (db: Database, workId: string, studentId?: string) =>
  rowsOf(db, workId, studentId).filter(({ isTitle }) => isTitle === 1);

export const totalScoreOf = (rows: Question[]) => sum(rows.map(({ score }) => score));

export const boxesOf = (db: Database, { id, workId }: Question) =>
  db.boxes
    .of(workId)
    .filter(({ questionId }) => questionId === id)
    .sort((a, b) => a.childQuestionId - b.childQuestionId);

/** The printed page on which a question begins. */
export const firstPageOf = (db: Database, question: Question) => db.pages.find(boxesOf(db, question)[0]?.printedPageId);

export const answersTo = (db: Database, { id, workId }: Question) =>
  db.answers.of(workId).filter(({ questionId }) => questionId === id);

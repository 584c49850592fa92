import type { Database } from '../../records/database';
import type { Work } from '../../records/works';
import { isQuestionOf } from '../questions/rows';

/** In their order; with a student, without the pages of the others' individual papers. */
export function pagesOf(db: Database, workId: string, studentId?: string) {
  const foreign = db.boxes
    .of(workId)
    .filter(({ questionId }) => !isQuestionOf(db.questions.get(questionId), studentId));
  return db.pages
    .of(workId)
    .filter(({ id }) => !foreign.some(({ printedPageId }) => printedPageId === id))
    .sort((a, b) => a.pageNumber - b.pageNumber);
}

export const hasPages = (db: Database, work: Work) => db.pages.of(work.id).length > 0;

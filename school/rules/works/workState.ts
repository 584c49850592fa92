import { Check, Commit } from '@/domain/marking/students';
import type { Database } from '../../records/database';
import type { Publication, Work } from '../../records/works';
import { isQuestionOf, questionsOf } from '../questions/rows';
import { studentIdsOf } from './audience';
import { statesOn } from './studentState';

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

function createStatusOf(db: Database, work: Work) {
  if (questionsOf(db, work.id).length === 0) return 1;
  return work.exportTime === undefined || work.exportTime < work.changeTime ? 2 : 3;
}

/** The classes and counters are those of `publications`. */
export function workState(db: Database, work: Work, publications: Publication[]) {
  const states = studentIdsOf(db, publications).map(statesOn(db, work.id));
  return {
    createStatus: createStatusOf(db, work),
    isMask: hasPages(db, work) ? 0 : 1,
    userPublishDomains: publications.map(({ classId }) => ({
      classId,
      organClass: { id: classId, name: db.classes.get(classId).name },
    })),
    publishCount: states.length,
    commitCount: states.filter(({ commitStatus }) => commitStatus === Commit.handedIn).length,
    checkCount: states.filter(({ checkStatus }) => checkStatus === Check.marked).length,
  };
}

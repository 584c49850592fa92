/*
 * Sums up one work for the classes it was published to. Its students are turned into states once,
 * and the three counts are taken from that one list, so they always describe the same students.
 */
import { Check, Commit } from '@/domain/marking/students';
import type { Database } from '../../records/database';
import type { Publication, Work } from '../../records/works';
import { hasPages } from '../pages/workPages';
import { questionsOf } from '../questions/rows';
import { studentIdsOf } from './audience';
import { statesOn } from './studentState';

/**
 * Gives 2 if the work was never exported or was changed after its export, and 3 otherwise; equal
 * times give 3.
 */
function createStatusOf(db: Database, work: Work) {
  if (questionsOf(db, work.id).length === 0) return 1;
  return work.exportTime === undefined || work.exportTime < work.changeTime ? 2 : 3;
}

/** The classes and counters are those of `publications`. */
export function workState(db: Database, work: Work, publications: Publication[]) {
  // Without publications this should be empty, which makes all three counts 0.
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

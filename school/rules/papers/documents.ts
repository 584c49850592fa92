import type { Sheet } from '../../drawings/sheet';
import { sealed, unsealed } from '../../plain/seal';
import type { Database } from '../../records/database';
import type { Work } from '../../records/works';
import { rowsOf } from '../questions/rows';
import { closedTopics } from '../works/familyGets';
import { keysOf, paperOf } from './paper';

/** Stands for a student where a document is to name none. */
export const nobody = 'nobody';

/**
 * Where a work's paper and its keys are fetched. Only the school can make these addresses, and they change with the
 * questions, so that no cache shows an old paper. With `studentId`, individual papers hold that student's alone.
 */
export function documentsOf(origin: string, { id, changeTime }: Work, studentId = '') {
  const addressOf = (kind: string) => {
    const name = [kind, id, studentId, changeTime].join('-');
    return `${origin}/papers/${sealed(name)}.pdf`;
  };
  return { wordUrl: addressOf('paper'), answerUrl: addressOf('keys') };
}

/** The pages of the document with this file name, from the questions as they now stand. */
export function documentAt(db: Database, fileName: string): Sheet[] {
  const [kind, workId, studentId] = unsealed(fileName)?.split('-') ?? [];
  const work = db.works.find(workId);
  if (!work) return [];
  const isNameless = studentId === nobody;
  const head = { ...work, isNameless };
  const questions = rowsOf(db, work.id, isNameless ? undefined : studentId);
  if (kind !== 'keys') return paperOf(db, head, questions);
  const child = db.students.find(work.ownerId);
  return keysOf(db, head, questions, child && closedTopics(db, child.id));
}

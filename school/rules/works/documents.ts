import { createHmac, randomBytes, timingSafeEqual } from 'node:crypto';
import type { Sheet } from '../../drawings/sheet';
import type { Database } from '../../records/database';
import type { Work } from '../../records/works';
import { closedTopics } from './familyGets';
import { keysOf, paperOf } from './paper';

const secret = randomBytes(32);
const sealOf = (name: string) => createHmac('sha256', secret).update(name).digest('hex').slice(0, 32);

/**
 * Where a work's paper and its keys are fetched. Only the school can make these addresses, and they change with the
 * questions, so that no cache shows an old paper. With `studentId`, individual papers hold that student's alone.
 */
export function documentsOf(origin: string, { id, changeTime }: Work, studentId = '') {
  const addressOf = (kind: string) => {
    const name = [kind, id, studentId, changeTime].join('-');
    return `${origin}/papers/${name}-${sealOf(name)}.pdf`;
  };
  return { wordUrl: addressOf('paper'), answerUrl: addressOf('keys') };
}

/** The pages of the document with this file name, from the questions as they now stand. */
export function documentAt(db: Database, fileName: string): Sheet[] {
  const [, name = '', seal] = /^(.+)-([\da-f]{32})$/.exec(fileName) ?? [];
  if (!seal || !timingSafeEqual(Buffer.from(seal), Buffer.from(sealOf(name)))) return [];
  const [kind, workId, studentId] = name.split('-');
  const work = db.works.find(workId);
  if (!work) return [];
  const questions = db.questions.of(work.id).filter((row) => !studentId || (row.studentId ?? studentId) === studentId);
  if (kind !== 'keys') return paperOf(db, work, questions);
  const child = db.students.find(work.ownerId);
  return keysOf(db, work, questions, child && closedTopics(db, child.id));
}

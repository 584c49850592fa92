import type { Caller } from '../../calls/call';
import type { Database } from '../../records/database';
import type { SmartPen } from '../../records/pens';
import type { Session } from '../../stores/session';
import { readAgain, readAgainWhere } from '../readAgain';
import { isStudentOpenTo } from '../rights';

/**
 * Binds the pen, or without a holder unbinds it. The running apps of the former and the new holder hear of it, and those
 * that may show the pens of their classes.
 */
export function givePen({ school }: Pick<Caller, 'school'>, pen: SmartPen, holderId: string | undefined) {
  const holderIds = [pen.holderId ?? [], holderId ?? []].flat();
  Object.assign(pen, { holderId, boundAt: Date.now() });
  readAgain(school, holderIds, 'pens');
  const { db } = school;
  const seesHolder = (session: Session) =>
    holderIds.some((id) => isStudentOpenTo({ school, db, session, account: db.accounts.get(session.userId) }, id));
  readAgainWhere(school, seesHolder, 'classPens');
}

/** The one bound last comes first: it is the one in use. */
export const pensOf = (db: Database, holderId: string) =>
  db.pens.where((pen) => pen.holderId === holderId).sort((a, b) => (b.boundAt ?? 0) - (a.boundAt ?? 0));

/** What a teacher's pen writes for a student is a mark. A student's may have gone to another before his writing came. */
export function isStudentsPen(db: Database, mac: string): boolean {
  const holderId = db.pens.find(mac)?.holderId;
  return db.students.find(holderId) !== undefined;
}

import type { Database } from '../../records/database';
import type { SmartPen } from '../../records/pens';
import type { Caller } from '../../server/endpoint';

/** The accounts whose apps count the pen as their own: a teacher's, or those that care for a student. */
export const accountsOfHolder = (db: Database, holderId: string) =>
  db.students.find(holderId)
    ? db.guardians.where(({ studentId }) => studentId === holderId).map(({ userId }) => userId)
    : [holderId];

const readPensAgain = { method: 'clientrefreshRest', rest: 'bind_pen_key' };

/** Binds the pen, or without a holder unbinds it. The running apps of the former and the new holder hear of it. */
export function givePen({ db, school }: Pick<Caller, 'db' | 'school'>, pen: SmartPen, holderId: string | undefined) {
  const accounts = [pen.holderId, holderId].flatMap((id) => (id ? accountsOfHolder(db, id) : []));
  Object.assign(pen, { holderId, boundAt: Date.now() });
  for (const userId of new Set(accounts)) school.sockets.send(userId, readPensAgain);
}

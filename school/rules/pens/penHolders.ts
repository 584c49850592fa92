import type { Database } from '../../records/database';
import type { SmartPen } from '../../records/pens';
import type { Caller } from '../../server/endpoint';
import { accountIdsOf } from '../account/families';

const readPensAgain = { method: 'clientrefreshRest', rest: 'bind_pen_key' };

/** Binds the pen, or without a holder unbinds it. The running apps of the former and the new holder hear of it. */
export function givePen({ db, school }: Pick<Caller, 'db' | 'school'>, pen: SmartPen, holderId: string | undefined) {
  const accounts = [pen.holderId, holderId].flatMap((id) => (id ? accountIdsOf(db, id) : []));
  Object.assign(pen, { holderId, boundAt: Date.now() });
  for (const userId of new Set(accounts)) school.sockets.send(userId, readPensAgain);
}

/** The one bound last comes first: it is the one in use. */
export const pensOf = (db: Database, holderId: string) =>
  db.pens.where((pen) => pen.holderId === holderId).sort((a, b) => (b.boundAt ?? 0) - (a.boundAt ?? 0));

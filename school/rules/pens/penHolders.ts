import type { Caller } from '../../calls/call';
import type { Database } from '../../records/database';
import type { SmartPen } from '../../records/pens';
import { readAgain } from '../readAgain';

/** Binds the pen, or without a holder unbinds it. The running apps of the former and the new holder hear of it. */
export function givePen({ school }: Pick<Caller, 'school'>, pen: SmartPen, holderId: string | undefined) {
  const holderIds = [pen.holderId ?? [], holderId ?? []].flat();
  Object.assign(pen, { holderId, boundAt: Date.now() });
  readAgain(school, holderIds, 'pens');
}

/** The one bound last comes first: it is the one in use. */
export const pensOf = (db: Database, holderId: string) =>
  db.pens.where((pen) => pen.holderId === holderId).sort((a, b) => (b.boundAt ?? 0) - (a.boundAt ?? 0));

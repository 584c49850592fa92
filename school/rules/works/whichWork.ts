import type { Database } from '../../records/database';

/** The names under which requests carry a work. Beside a `periodId` the others name its bank. */
export interface WorkKeys {
  periodId?: string | null;
  qbId?: string | null;
  questionRegroupId?: string | null;
  questionBankId?: string | null;
}

/** `isQbOrQbr` has no say: callers send it in too many ways. */
export const idOfWorkMeant = ({ periodId, qbId, questionRegroupId, questionBankId }: WorkKeys) =>
  periodId || qbId || questionRegroupId || questionBankId || undefined;

export const workMeant = (db: Database, keys: WorkKeys) => db.works.get(idOfWorkMeant(keys));

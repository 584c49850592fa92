/*
 * Builds what callers get of a question bank: `bankReply` widens `bankDomain` with catalogue names
 * and the caller's own entry.
 */
import type { Caller, SignedInCall } from '../../calls/call';
import { editions, gradeOf, pick } from '../../catalogues/lookups';
import type { Database } from '../../records/database';
import type { Bank } from '../../records/textbooks';

/** The bank's entry in the teacher's own list, if she has added it in the school in use. */
export const userBankOf = ({ db, account, session }: Caller, bankId: string | undefined) =>
  db.userBanks.first(
    (entry) => entry.bankId === bankId && entry.teacherId === account.id && entry.organId === session.organId,
  );

/**
 * A work without a place counts as 0: places 2, none, 1 come out as none, 1, 2.
 */
export const periodsOf = (db: Database, bankId: string) =>
  db.works.where((work) => work.bankId === bankId).sort((a, b) => (a.place ?? 0) - (b.place ?? 0));

/** A `questionBankDomain`. */
export const bankDomain = ({ id, name, subjectId, gradeId, editionId, semester, qbType }: Bank) => ({
  id,
  name,
  subjectId,
  gradeId,
  editionId,
  semester,
  qbType,
});

/** A row of a `qbList`. */
export function bankReply(call: SignedInCall, bank: Bank) {
  // Looked up for this teacher in the school in use, so an entry made in another school leaves
  // both `userQbId` and `userQuestionBankDomain` undefined.
  const added = userBankOf(call, bank.id);
  return {
    ...bankDomain(bank),
    qbYear: String(bank.year),
    areaId: bank.areaId,
    gradeName: gradeOf(bank.gradeId)?.name,
    editionName: pick(editions, [bank.editionId ?? ''])[0]?.name,
    questionBankPicUrl: bank.cover && call.origin + bank.cover,
    updateTime: bank.createTime,
    userQbId: added?.id,
    userQuestionBankDomain: added && { id: added.id },
  };
}

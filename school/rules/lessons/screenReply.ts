/*
 * Finds the caller's screen, kept under the account's id, and shapes it for a reply.
 */
import { screenPlaceholders } from '@/domain/lessons/screen';
import type { Caller } from '../../calls/call';
import type { Screen } from '../../records/classroom';

export const emptyScreen = (id = ''): Screen => ({ id, screenStrokeDomains: [], changedAt: 0 });

/**
 * The empty screen given in its absence isn't added to the table.
 */
export const screenOf = ({ db, account }: Caller) => db.screens.find(account.id) ?? emptyScreen(account.id);

/**
 * Missing ids become placeholders; `id` and `changedAt` are left out.
 */
export const screenReply = ({ qbId, periodId, qbtId, classId, ...screen }: Screen) => ({
  qbId: qbId ?? screenPlaceholders.qbId,
  periodId: periodId ?? screenPlaceholders.periodId,
  qbtId: qbtId ?? screenPlaceholders.qbtId,
  classId: classId ?? screenPlaceholders.classId,
  isQbOrQbr: screen.isQbOrQbr,
  qrType: screen.qrType,
  screenStrokeDomains: screen.screenStrokeDomains,
});

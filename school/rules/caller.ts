import type { Caller } from '../calls/call';
import { forbidden } from '../plain/refusal';

export const isFamily = ({ session }: Caller) => session.realm === 'parent';

/** In whose name the caller owns things: the teacher, or the child in use; "" for a family without one. */
export const ownerIdOf = (call: Caller) => (isFamily(call) ? (call.session.studentId ?? '') : call.account.id);

/** The record, when it is the caller's own. */
export function owned<T extends { ownerId: string }>(call: Caller, record: T): T {
  if (record.ownerId !== ownerIdOf(call)) throw forbidden();
  return record;
}

/** The school for which the caller makes things. */
export const organIdOf = (call: Caller) =>
  isFamily(call) ? call.db.students.find(call.session.studentId)?.organId : call.session.organId;

/** A family's child in use; a request may name no other. */
export function childOf(call: Caller, { studentId }: { studentId?: string | null }) {
  const childId = ownerIdOf(call);
  if (!isFamily(call) || (studentId && studentId !== childId)) throw forbidden();
  return childId;
}

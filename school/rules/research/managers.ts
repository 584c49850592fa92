import type { Caller } from '../../calls/call';
import { forbidden } from '../../plain/refusal';
import { administers, membershipOf } from '../rights';
import { manages } from './rights';

export function needManager(call: Caller, organId = '') {
  const hasSet = call.db.managerSets
    .of(call.account.id)
    .some((set) => membershipOf(call, set.organId) && (set.district?.organIds ?? [set.organId]).includes(organId));
  if (!hasSet && !administers(call, organId)) throw forbidden();
}

/** Only who gives out a school's tasks may change them, or remove its tiles. */
export function needAssigner(call: Caller, organId = '') {
  const assigns = call.db.managerSets.of(call.account.id).some((set) => set.assigns && set.organId === organId);
  if (!assigns || !membershipOf(call, organId)) throw forbidden();
}

/** The caller's teachers in that school, as their memberships; a subject or a grade narrows them. */
export function managedTeachers(call: Caller, organId = '', subjectId?: string, gradeId?: string) {
  needManager(call, organId);
  return call.db.memberships.where(
    (each) =>
      each.organId === organId &&
      (!subjectId || each.subjectIds.includes(subjectId)) &&
      (!gradeId || each.gradeIds.includes(gradeId)) &&
      call.db.accounts.find(each.userId)?.realm === 'teacher' &&
      manages(call, { ownerId: each.userId, organId }),
  );
}

/** How replies name a teacher. */
export function teacherFields({ db }: Caller, userId: string) {
  const { name } = db.accounts.find(userId) ?? { name: '' };
  return { userId, userDomain: { id: userId, name }, tempName: name };
}

/*
 * Lets a signed-in teacher join a school by invitation and then record the subjects, grades and
 * editions she teaches there. Joining comes first, since the other operations look up her
 * membership and refuse her without one. They change that record in place, and the registration
 * step can also put her into a class, for which the membership's mayChooseClass flag is used up.
 */
import type { SignedInCall } from '../../calls/call';
import { forbidden, Refusal } from '../../plain/refusal';
import { invitationTo } from '../../rules/account/invitations';
import { join } from '../../rules/account/people';
import { membershipOf } from '../../rules/rights';
import { teacher, type Endpoints } from '../endpoint';

interface Taught {
  subjectIds: string[];
  gradeIds: string[];
  editionIds: string[];
}

/** A list that the request leaves out stays as it is. */
const changed = (before: Taught, { subjectIds, gradeIds, editionIds }: Partial<Taught>): Taught => ({
  subjectIds: subjectIds ?? before.subjectIds,
  gradeIds: gradeIds ?? before.gradeIds,
  editionIds: editionIds ?? before.editionIds,
});

interface RegistrationChoices extends Taught {
  organId: string;
  classId?: string;
  isHeaderTeacher?: boolean;
}

/**
 * The request names no school, so the change goes to the membership in the school of the session.
 */
function changeTaught(taught: Taught, call: SignedInCall) {
  const membership = membershipOf(call, call.session.organId);
  if (!membership) throw forbidden();
  Object.assign(membership, changed(membership, taught));
}

/** A teacher joins a school, and says what she teaches there. */
export const memberships: Endpoints = {
  '/osmdb/userReg/addUserReg': teacher<{ organId: string; mobile: string; inviteCode?: string; qrCode?: string }>(
    ({ organId, mobile, inviteCode, qrCode }, call) => {
      if (mobile !== call.account.mobile) throw forbidden();
      // Asked before join, so that a repeated request does not make a second membership.
      if (membershipOf(call, organId)) throw new Refusal('您已加入该学校');
      join(call.db, call.account.id, organId, invitationTo(organId, { inviteCode, qrCode }, call));
    },
  ),
  '/osmdb/userOrganPrimary/setUserOrganPrimaries': teacher<RegistrationChoices>(
    ({ organId, classId, isHeaderTeacher, ...taught }, call) => {
      const membership = membershipOf(call, organId);
      if (!membership) throw forbidden();
      // Later on only an administrator gives classes.
      if (classId && !membership.mayChooseClass) throw forbidden();
      const organClass = classId ? call.db.classes.get(classId) : undefined;
      // A class id alone says nothing of its school, so a class from elsewhere is refused before
      // anything is written.
      if (organClass && organClass.organId !== organId) throw forbidden();
      // The flag falls even when no class was chosen: this step offers the choice once.
      Object.assign(membership, changed(membership, taught), { mayChooseClass: false });
      if (!organClass) return;
      organClass.chosenBy.push(call.account.id);
      // Fills the place only while it is empty; a head teacher already there stays.
      if (isHeaderTeacher) organClass.headTeacherId ??= call.account.id;
    },
  ),
  '/osmdb/userOrganPrimary/updateGradeEditionSubject': teacher(changeTaught),
  '/osmdb/userOrganRoleDetail/updateGradeEditionSubject': teacher(changeTaught),
};

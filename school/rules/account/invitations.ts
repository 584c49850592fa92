import type { Call } from '../../calls/call';
import { Refusal } from '../../plain/refusal';

/** A code is typed as four digits and kept as a number, so 0123 and 123 are the same. */
export const organOfInviteCode = ({ db }: Call, inviteCode: string | number | undefined) =>
  db.organs.first(
    (organ) =>
      Boolean(organ.inviteCode) &&
      organ.inviteCode === Number(inviteCode) &&
      (organ.inviteExpireTime ?? 0) > Date.now(),
  );

interface Invitation {
  inviteCode?: string;
  qrCode?: string;
}

/** The QR code by which new teachers also choose a class of theirs. */
const codeWithClasses = '61';

/**
 * What the invitation gives beside the membership. Refuses whoever has neither the school's invitation code nor a
 * registration QR code.
 */
export function invitationTo(organId: string, { inviteCode, qrCode }: Invitation, call: Call) {
  const organ = call.db.organs.get(organId);
  const code = call.school.qrRecords.find(qrCode);
  const scanned = code?.otherParameters === `organId=${organ.id}` ? code : undefined;
  if (!scanned && organOfInviteCode(call, inviteCode) !== organ) throw new Refusal('邀请码或二维码已失效', 221050);
  return { mayChooseClass: scanned?.type === codeWithClasses };
}

import type { Call } from './endpoint';
import { Refusal } from './refusal';

/** A code is typed as four digits and kept as a number, so 0123 and 123 are the same. */
export const organOfInviteCode = ({ db }: Call, inviteCode: string | number | undefined) =>
  db.organs.first(
    (organ) =>
      Boolean(organ.inviteCode) && organ.inviteCode === Number(inviteCode) && (organ.inviteExpireTime ?? 0) > Date.now(),
  );

interface Invitation {
  inviteCode?: string;
  qrCode?: string;
}

/**
 * Refuses whoever wants to join a school without its invitation code or a registration QR code. A teacher who is not
 * signed in sends no QR code along, so there the school remembers who looked one up.
 */
export function checkInvitation(call: Call, organId: string, { inviteCode, qrCode }: Invitation) {
  const isInvited = inviteCode
    ? organOfInviteCode(call, inviteCode)?.id === organId
    : call.school.qrRecords.isHeld(`organId=${organId}`, call.caller, qrCode);
  if (!isInvited) throw new Refusal('邀请码或二维码已失效', 221050);
}

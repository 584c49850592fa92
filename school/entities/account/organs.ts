/*
 * Answers questions about schools: which ones the caller belongs to or manages, which one an
 * invitation code leads to, and what subjects, grades and editions a school has. It also switches
 * the school in use and sets invitation codes. Replies are built with organDomain, and organRecord
 * adds the invitation code for administrators of that school, so a new reply should go through one
 * of the two and not return the stored record.
 */
import type { SignedInCall } from '../../calls/call';
import { Page, type Paged } from '../../calls/paging';
import { editions, grades, pick, subjects } from '../../catalogues/lookups';
import { Refusal } from '../../plain/refusal';
import type { Organ } from '../../records/people';
import { organOfInviteCode } from '../../rules/account/invitations';
import { organDomain } from '../../rules/account/organDomain';
import { useOrgan } from '../../rules/account/people';
import { isInDistrict } from '../../rules/research/rights';
import { administers, needAdministrator } from '../../rules/rights';
import { administrator, open, parent, signedIn, teacher, type Endpoints } from '../endpoint';

/**
 * In the reply id is that of the membership, while organId is that of the school.
 */
const ownOrgans = (_: object, { db, account }: SignedInCall) =>
  db.memberships
    .where(({ userId }) => userId === account.id)
    .map(({ id, organId }) => ({ id, organId, organDomain: organDomain(db.organs.get(organId)) }));

const useOwnOrgan = ({ userOrganId }: { userOrganId: string }, call: SignedInCall) => useOrgan(call, userOrganId);

/** The invitation code is for the school's administrators only. */
const organRecord = (call: SignedInCall, organ: Organ) => ({
  ...organDomain(organ),
  ...(administers(call, organ.id) && { inviteCode: organ.inviteCode, inviteExpireTime: organ.inviteExpireTime }),
});

/**
 * A caller from outside the district gets an empty list and no refusal. It is a full endpoint of
 * its own, so that the open queryOrgans can hand its call over and the teacher wrapper still
 * applies.
 */
const schoolsOfDistrict = teacher<{ areaId: string }>(({ areaId }, call) =>
  isInDistrict(call, areaId) ? call.db.organs.where((organ) => organ.areaId === areaId).map(organDomain) : [],
);

interface InviteCode {
  id: string;
  inviteCode: number;
  inviteExpireTime: number;
}

export const organs: Endpoints = {
  '/osmdb/userOrganRest/queryUserOwnOrgan': teacher(ownOrgans),
  '/xqdb/xquserOrganRest/queryXquserOwnOrgan': parent(ownOrgans),
  '/osmdb/userRest/addUserUseOrgan': teacher(useOwnOrgan),
  '/xqdb/xquserRest/addXquserUseOrgan': parent(useOwnOrgan),
  '/osmdb/wsRest/checkWsToken': signedIn((_, { db, session }) => ({
    userOrganId: session.organId,
    useOrganName: db.organs.find(session.organId)?.name,
  })),

  '/osmdb/organRest/queryManagedOrgans': teacher<Paged>((body, call) => {
    // Keeps just the schools the caller administers, so organRecord, which asks the same question,
    // adds the invitation code to each of them.
    const managed = call.db.organs.where(({ id }) => administers(call, id));
    return new Page(
      managed.map((organ) => organRecord(call, organ)),
      body,
    );
  }),
  '/osmdb/organRest/queryOneOrgan': signedIn<{ id: string }>(({ id }, call) =>
    organRecord(call, call.db.organs.get(id)),
  ),
  '/osmdb/organRest/queryOrgans': open<{ inviteCode?: string; areaId?: string }>(({ inviteCode, areaId }, call) => {
    // Two questions share this path. As soon as an area is given, even an empty one, the
    // invitation code is ignored.
    if (areaId !== undefined) return schoolsOfDistrict({ areaId }, call);
    // A code that leads to no school gives an empty list, not a refusal.
    const organ = organOfInviteCode(call, inviteCode);
    return organ ? [organDomain(organ)] : [];
  }),
  '/osmdb/organRest/queryOrganDetail': administrator((_, { db }) => db.organs.all().map(organDomain)),
  '/osmdb/organRest/updateOrganInviteCode': teacher<InviteCode>(({ id, inviteCode, inviteExpireTime }, call) => {
    // Stands before the other checks, so that only an administrator of the school can learn from
    // the replies which codes are taken.
    needAdministrator(call, id);
    // Whole numbers from 1 to 9999 pass; 0, 10000 and 2.5 are refused, and so is a number sent as
    // text.
    if (!Number.isInteger(inviteCode) || inviteCode <= 0 || inviteCode > 9999)
      throw new Refusal('邀请码不能为0000，请重新设置');
    // A school is looked up by its code alone, so no two may share one. The school itself is left
    // out of the search, which lets it keep its code and change just the expiry.
    if (call.db.organs.first((organ) => organ.inviteCode === inviteCode && organ.id !== id))
      throw new Refusal('该邀请码已被其他学校使用，请重新设置');
    Object.assign(call.db.organs.get(id), { inviteCode, inviteExpireTime });
  }),

  '/osmdb/organPrimary/queryOrganSubjects': open<{ organId: string }>(({ organId }, { db }) =>
    pick(subjects, db.organs.get(organId).subjectIds),
  ),
  '/osmdb/organPrimary/queryOrganGrades': open<{ organId: string }>(({ organId }, { db }) =>
    pick(grades, db.organs.get(organId).gradeIds),
  ),
  '/osmdb/organPrimary/queryOrganEditions': open<{ organId: string }>(({ organId }, { db }) =>
    pick(editions, db.organs.get(organId).editionIds),
  ),
};

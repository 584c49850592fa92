/*
 * Builds the reply that describes the signed-in user from the account, the session's school and
 * the membership there. Grades, subjects and editions come from the membership, so they can differ
 * from school to school.
 */
import type { LoginUser } from '@/domain/account/user';
import type { Call, Caller } from '../../calls/call';
import { editions, grades, pick, subjects } from '../../catalogues/lookups';
import { administers, membershipOf } from '../rights';
import { addressOf } from '../uploads';
import { organDomain } from './organDomain';

export function loginUser(caller: Caller & Pick<Call, 'origin'>): LoginUser {
  const { id, name, username, mobile, email, sex, portrait } = caller.account;
  const organ = caller.db.organs.find(caller.session.organId);
  // Without a school in the session both organ and membership lack a value, and organDomain stays
  // undefined.
  const membership = membershipOf(caller, organ?.id);
  return {
    id,
    name,
    username,
    mobile,
    email,
    sex,
    headPortraitUrl: addressOf(caller, portrait),
    isAdmin: administers(caller, organ?.id) ? 0 : 1,
    organDomain: organ && organDomain(organ),
    gradeDomains: pick(grades, membership?.gradeIds),
    subjectDomains: pick(subjects, membership?.subjectIds),
    editionDomains: pick(editions, membership?.editionIds),
  };
}

import type { LoginUser } from '@/domain/account/user';
import type { Caller } from '../../calls/call';
import { editions, grades, pick, subjects } from '../../catalogues/lookups';
import { administers, membershipOf } from '../rights';
import { organDomain } from './organDomain';

export function loginUser(caller: Caller): LoginUser {
  const { id, name, username, mobile, email, sex, headPortraitUrl } = caller.account;
  const organ = caller.db.organs.find(caller.session.organId);
  const membership = membershipOf(caller, organ?.id);
  return {
    id,
    name,
    username,
    mobile,
    email,
    sex,
    headPortraitUrl,
    isAdmin: administers(caller, organ?.id) ? 0 : 1,
    organDomain: organ && organDomain(organ),
    gradeDomains: pick(grades, membership?.gradeIds),
    subjectDomains: pick(subjects, membership?.subjectIds),
    editionDomains: pick(editions, membership?.editionIds),
  };
}

import type { KbSet } from '@/domain/research/management';
import { grades, pick, subjects } from '../../lookups';
import { organDomain } from '../../rules/views';
import { teacher, type Endpoints, type SignedInCall } from '../../server/endpoint';

function ownSet(_: object, { db, account, session }: SignedInCall): KbSet {
  const set = db.managerSets.of(account.id).find(({ organId }) => organId === session.organId);
  if (!set) return {};
  const { district, gradeIds, subjectIds, assigns } = set;
  if (district)
    return { districtId: district.id, organDomains: district.organIds.map((id) => organDomain(db.organs.get(id))) };
  return {
    ...{ type: 3, isManage: assigns ? 0 : 1 },
    ...{ gradeDomains: pick(grades, gradeIds), subjectDomains: pick(subjects, subjectIds) },
  };
}

export const managerSets: Endpoints = {
  '/qbms/kbSetRest/queryOwnKbSetBTV2': teacher(ownSet),
};

import { useIsPublicSchool, useQueryOrganDetail, useUserOrgans } from '@/api/account/organs';
import type { Named } from '@/domain/account/user';

/** The schools whose pens the user manages: their own, at the public school all that it looks after. */
export function useSchools() {
  const isPublic = useIsPublicSchool();
  const all = useQueryOrganDetail(isPublic);
  const own = useUserOrgans(!isPublic);
  const schools: Named[] = isPublic ? all.list : own.list.map(({ organDomain }) => organDomain);
  return { schools, query: isPublic ? all : own };
}

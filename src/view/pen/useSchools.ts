import { useIsPublicSchool, useQueryOrganDetail, useUserOrgans } from '@/api/account/organs';
import type { Named } from '@/domain/account/user';

/** The schools whose pens the user manages: their own, at the public school all that it looks after. */
export function useSchools(): Named[] {
  const isPublic = useIsPublicSchool();
  const all = useQueryOrganDetail(isPublic);
  const own = useUserOrgans(!isPublic);
  return isPublic ? all : own.map(({ organDomain }) => organDomain);
}

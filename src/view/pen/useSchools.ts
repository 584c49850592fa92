import { useQueryOrganDetail, useUserOrgans } from '@/api/organs';
import { settings } from '@/config/build';
import type { Named } from '@/domain/user';
import { useLoginUserInfo } from '@/store/loginState';

/** The schools whose pens the user manages: their own, at the public school all that it looks after. */
export function useSchools(): Named[] {
  const isPublic = useLoginUserInfo()?.organDomain?.id === settings.defaultOrganId;
  const all = useQueryOrganDetail(isPublic);
  const own = useUserOrgans(!isPublic);
  return isPublic ? all : own.map(({ organDomain }) => organDomain);
}

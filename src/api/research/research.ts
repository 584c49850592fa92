import { read } from '@/api/core/read';
import { write } from '@/api/core/write';
import { isAdministrator, type Named, type OrganDomain } from '@/domain/account/user';
import { useLoginUserInfo } from '@/store/loginState';

/** How many research notebooks the user has. */
export const useOwnBTHwCountsMutation = write<void, number | null>({
  path: '/qbms/userHwRest/queryOwnBTHwCounts',
  isBackground: true,
  body: () => ({ type: 2 }),
});

/** What the user manages of the research of others. */
export interface KbSet {
  organDomains?: OrganDomain[];
  districtId?: string;
  /** 3: grades and subjects that the school assigned. */
  type?: number;
  /** With `type` 3, 0: may assign them to others, too. */
  isManage?: number;
  gradeDomains?: Named[];
  subjectDomains?: Named[];
}

const useKbSet = read<KbSet, [options: { isBackground?: boolean }]>((options) => ({
  path: 'qbms/kbSetRest/queryOwnKbSetBTV2',
  params: {},
  staleTime: 0,
  ...options,
}));

export function useOwnKbSet(options: { isBackground?: boolean } = {}) {
  const { data, isSuccess, isError } = useKbSet(options);
  const { organDomains, gradeDomains, subjectDomains, ...set } = data ?? {};
  return {
    ...set,
    organDomains: organDomains ?? [],
    gradeDomains: gradeDomains ?? [],
    subjectDomains: subjectDomains ?? [],
    requested: isSuccess || isError,
  };
}

/** Right to manage research: -1 not known yet, 0 none, 1 the school's, 2 the district's, 3 what the school assigned. */
export function useTeachingManagementPower(): number {
  const { requested, organDomains, type } = useOwnKbSet({ isBackground: true });
  const user = useLoginUserInfo();
  if (!requested) return -1;
  if (organDomains.length > 0) return 2;
  if (isAdministrator(user)) return 1;
  return type === 3 ? 3 : 0;
}

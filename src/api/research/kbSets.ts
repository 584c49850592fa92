/*
 * Reads what a user manages, derives their research role from it, and keeps the tasks that a
 * school assigns. `useOwnKbSet` fills missing lists, and `useTeachingManagementPower` builds on
 * that. Adding or deleting tasks refreshes the list of tasks, but not the user's own set.
 */
import { addKbSetPath, deleteKbSetsPath, queryKbSetDetailsPath } from '@/api/core/paths';
import { read, readRows } from '@/api/core/read';
import { write } from '@/api/core/write';
import { isAdministrator } from '@/domain/account/user';
import { ResearchRole, taskType, type KbSet, type KbSetTask } from '@/domain/research/management';
import { useLoginUserInfo } from '@/store/loginState';
import { deleting, setting } from './toasts';

/**
 * The options are spread last, so a caller's `staleTime` replaces the 0.
 */
const useKbSet = read<KbSet, [options: { isBackground?: boolean; staleTime?: number }]>((options) => ({
  path: 'qbms/kbSetRest/queryOwnKbSetBTV2',
  params: {},
  staleTime: 0,
  ...options,
}));

export function useOwnKbSet(options: { isBackground?: boolean; staleTime?: number } = {}) {
  const { data, isSuccess, isError } = useKbSet(options);
  const { organDomains, gradeDomains, subjectDomains, ...set } = data ?? {};
  // `requested` turns true after a failure, too, while `isKnown` needs data. A first read that
  // fails gives `requested` true, `isKnown` false and three empty lists.
  return {
    ...set,
    organDomains: organDomains ?? [],
    gradeDomains: gradeDomains ?? [],
    subjectDomains: subjectDomains ?? [],
    requested: isSuccess || isError,
    isKnown: data !== undefined,
  };
}

/** A `ResearchRole`. Each card of a list asks with a `staleTime` of `Infinity`, not to have the set read again. */
export function useTeachingManagementPower(staleTime = 0): number {
  const { requested, organDomains, type } = useOwnKbSet({ isBackground: true, staleTime });
  const user = useLoginUserInfo();
  // Both hooks must run before this first return, since their order may not change between
  // renders. After a failed read the checks go on with empty lists: an administrator is still
  // recognized, others get `none`.
  if (!requested) return ResearchRole.unknown;
  // The order decides: an administrator who also has 2 `organDomains` gets `district`.
  if (organDomains.length > 0) return ResearchRole.district;
  if (isAdministrator(user)) return ResearchRole.administrator;
  return type === taskType ? ResearchRole.assigned : ResearchRole.none;
}

interface TasksOfSchool {
  type: number;
  sgOrganId?: string;
}

export const useQueryKbSetDetailsData = readRows<KbSetTask, [params: TasksOfSchool]>((params) => ({
  path: queryKbSetDetailsPath,
  params,
  isBackground: true,
}));

const refresh = [queryKbSetDetailsPath];

export const useAddKbSetMutation = write<TasksOfSchool & { userId: string; subjectIds: string[]; gradeIds: string[] }>({
  path: addKbSetPath,
  ...setting,
  refresh,
});

export const useDeleteKbSetsMutation = write<{ id: string }[]>({ path: deleteKbSetsPath, ...deleting, refresh });

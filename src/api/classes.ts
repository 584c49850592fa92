import type { OrganClass } from '@/domain/organClass';
import { isTeacher } from '@/platform/appType';
import { useLoginUserOrgan } from '@/store/loginState';
import { queryManagedClassesPath } from './paths';
import { read } from './read';

const useClasses = read<OrganClass[], [enabled: boolean, queryAppends?: string[]]>((enabled, queryAppends) => ({
  path: queryManagedClassesPath,
  params: { queryAppends },
  isBackground: true,
  enabled: enabled && isTeacher(),
}));

/** The classes that the teacher manages in the current school; `enabled` false only looks at what was read before. */
export function useTeacherAllClass(enabled = true, queryAppends?: string[]) {
  const organ = useLoginUserOrgan();
  return useClasses(enabled && !!organ, queryAppends).data ?? undefined;
}

/** The same, with a word on whether the server has answered. */
export function useManagedClasses() {
  const { data, isSuccess, isError } = useClasses(true);
  return { data: data ?? undefined, showEmpty: isSuccess || isError };
}

import { useClassesOfSchool } from '@/api/classes/classes';
import { StudentMaskDataKey } from '@/api/core/keys';
import { queryStudentsMaskPageDetailsPath } from '@/api/core/paths';
import { read } from '@/api/core/read';
import type { StudentsMaskMap } from '@/domain/pens/studentsMask';
import { isTeacher } from '@/platform/appType';

const usePages = read<StudentsMaskMap, [classIds: string[] | null]>((classIds) => ({
  path: queryStudentsMaskPageDetailsPath,
  params: { classIds },
  key: [StudentMaskDataKey],
  isBackground: true,
  hideErrorToast: true,
  untilRead: true,
  refetchInterval: 600000,
  enabled: !classIds || classIds.length > 0,
}));

/** The pages of the students' notebooks: for a teacher those of all managed classes. They are awaited until they are read. */
export function useStudentsMaskRead() {
  const classes = useClassesOfSchool();
  const classIds = classes.data?.map(({ id }) => id) ?? [];
  const pages = usePages(isTeacher() ? classIds : null);
  const isAwaited = [classes, pages].some(({ isLoading, isLoadingError }) => isLoading || isLoadingError);
  return { students: pages.data ?? undefined, isAwaited };
}

export const useStudentsMask = () => useStudentsMaskRead().students;

/** The students who have a notebook that is found by their number. */
export const useStudentsMaskIds = () => Object.values(useStudentsMask()?.studentNumBindPages ?? {});

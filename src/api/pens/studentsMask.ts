import { useTeacherAllClass } from '@/api/classes/classes';
import { StudentMaskDataKey } from '@/api/core/keys';
import { queryStudentsMaskPageDetailsPath } from '@/api/core/paths';
import { readData } from '@/api/core/read';
import type { StudentsMaskMap } from '@/domain/pens/studentsMask';
import { isTeacher } from '@/platform/appType';

const usePages = readData<StudentsMaskMap, [classIds: string[] | null]>((classIds) => ({
  path: queryStudentsMaskPageDetailsPath,
  params: { classIds },
  key: [StudentMaskDataKey],
  isBackground: true,
  refetchInterval: 600000,
  enabled: !classIds || classIds.length > 0,
}));

/** The pages of the students' notebooks: for a teacher those of all managed classes. */
export function useStudentsMask() {
  const classIds = useTeacherAllClass()?.map(({ id }) => id) ?? [];
  return usePages(isTeacher() ? classIds : null);
}

/** The students who have a notebook that is found by their number. */
export const useStudentsMaskIds = () => Object.values(useStudentsMask()?.studentNumBindPages ?? {});

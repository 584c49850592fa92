import type { StudentsMaskMap } from '@/domain/studentsMask';
import { isTeacher } from '@/platform/appType';
import { useTeacherAllClass } from './classes';
import { StudentMaskDataKey } from './keys';
import { queryStudentsMaskPageDetailsPath } from './paths';
import { readData } from './read';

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

import { queryClassStudentsWithTeacherPath } from '@/api/core/paths';
import { readRows } from '@/api/core/read';
import { fetchPostQuery } from '@/api/core/usePostQuery';
import type { ClassStudentWithTeacher } from '@/domain/classes/classMember';

const membersOf = (classIds: string[]) => ({
  path: queryClassStudentsWithTeacherPath,
  isList: true,
  params: { classIds },
  isBackground: true,
  enabled: classIds.length > 0,
});

/** The students of the classes, and their teachers among them. */
export const useClassStudentsWithTeacher = readRows<ClassStudentWithTeacher, [classIds: string[]]>(membersOf);

/** The same for code outside a screen; a failure is told to nobody. */
export const fetchClassMembers = async (classIds: string[]) =>
  (classIds.length > 0 &&
    (await fetchPostQuery<ClassStudentWithTeacher[]>({ ...membersOf(classIds), hideErrorToast: true }))) ||
  [];

import type { ClassStudentWithTeacher } from '@/domain/classMember';
import { queryClassStudentsWithTeacherPath } from './paths';
import { read } from './read';
import { fetchPostQuery } from './usePostQuery';

const membersOf = (classIds: string[]) => ({
  path: queryClassStudentsWithTeacherPath,
  params: { classIds },
  isBackground: true,
  enabled: classIds.length > 0,
});

const useMembers = read<ClassStudentWithTeacher[], [classIds: string[]]>(membersOf);
const none: ClassStudentWithTeacher[] = [];

/** The students of the classes, and their teachers among them. */
export const useClassStudentsWithTeacher = (classIds: string[]) => useMembers(classIds).data ?? none;

/** The same for code outside a screen. */
export const fetchClassMembers = async (classIds: string[]) =>
  (classIds.length > 0 && (await fetchPostQuery<ClassStudentWithTeacher[]>(membersOf(classIds)))) || none;

/*
 * Reads who teaches which subject in a class, and sets or deletes such assignments. Both writes
 * name the path of the read in their refresh, so the list is read again after either of them,
 * whether it succeeds or fails.
 */
import type { CourseTeachers } from '@/domain/staff';
import { fetchQueryPathKey } from '@/domain/text';
import { queryClassCourseTeacherRelationPath } from './paths';
import { read } from './read';
import { write } from './write';

/** The subjects of a class with those who teach them there. */
export const useQueryClassCourseTeacher = read<{ courseInfo?: CourseTeachers[] }, [classId?: string]>((classId) => ({
  path: queryClassCourseTeacherRelationPath,
  params: { classId },
  isBackground: true,
  staleTime: 0,
  enabled: !!classId,
}));

/**
 * The name is made from the path without a class, since a deletion posts only `ids` and couldn't
 * tell which class it concerns.
 */
const refreshed = { refresh: [fetchQueryPathKey(queryClassCourseTeacherRelationPath)], refreshAfter: 500 };

interface Assignments {
  ccts: { courseId: string; teacherId: string }[];
  classId: string;
}

export const setClassCourseTeacherRelationMutation = write<Assignments>({
  path: '/xqdb/class/setClassCourseTeacherRelation',
  success: '修改成功',
  ...refreshed,
});

export const deleteClassCourseTeacherRelationMutation = write<{ ids: string[] }>({
  path: '/xqdb/class/deleteClassCourseTeacherRelation',
  success: '删除成功',
  ...refreshed,
});

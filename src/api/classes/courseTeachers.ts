/*
 * Reads who teaches which subject in a class, and sets or deletes such assignments. Both writes
 * name the read's path as what to refresh, so screens that show the assignments follow a change.
 */
import { queryClassCourseTeacherRelationPath } from '@/api/core/paths';
import { read } from '@/api/core/read';
import { write } from '@/api/core/write';
import type { CourseTeacherEntry } from '@/domain/classes/staff';

/** The subjects of a class with those who teach them there. */
export const useQueryClassCourseTeacher = read<{ courseInfo?: CourseTeacherEntry[] }, [classId?: string]>(
  (classId) => ({
    path: queryClassCourseTeacherRelationPath,
    params: { classId },
    isBackground: true,
    staleTime: 0,
    enabled: !!classId,
  }),
);

/**
 * The read sets no `key` of its own, so its path is named here.
 */
const refreshed = { refresh: [queryClassCourseTeacherRelationPath] };

interface Assignments {
  ccts: { courseId: string; teacherId: string }[];
  classId: string;
}

export const setClassCourseTeacherRelationMutation = write<Assignments>({
  path: '/xqdb/class/setClassCourseTeacherRelation',
  loading: '正在处理',
  success: '修改成功',
  ...refreshed,
});

/**
 * Sends ids without their class; the refresh names no class either.
 */
export const deleteClassCourseTeacherRelationMutation = write<{ ids: string[] }>({
  path: '/xqdb/class/deleteClassCourseTeacherRelation',
  success: '删除成功',
  ...refreshed,
});

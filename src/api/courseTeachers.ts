import { settings } from '@/config/build';
import type { OrganClass } from '@/domain/organClass';
import type { CourseTeachers } from '@/domain/staff';
import { fetchQueryPathKey } from '@/domain/text';
import { useLoginUserInfo } from '@/store/loginState';
import { queryClassCourseTeacherRelationPath } from './paths';
import { read } from './read';
import { write } from './write';

/** The years in which the school's classes enrolled. */
export const useQuerySeriesYears = read<string[]>({
  path: '/xqdb/class/listSeriesYear',
  params: { type: 1 },
  isBackground: true,
  staleTime: 0,
});

const useClasses = read<OrganClass[], [seriesNames: string[], type: number | null]>((seriesNames, type) => ({
  path: '/xqdb/class/queryClasses',
  params: { seriesNames, type },
  isBackground: true,
  staleTime: 0,
  enabled: seriesNames.length > 0,
}));

/** The school's own classes of these years; at the public school those of all kinds. */
export function useQueryClasses(seriesNames: string[]) {
  const isPublic = useLoginUserInfo()?.organDomain?.id === settings.defaultOrganId;
  return useClasses(seriesNames, isPublic ? null : 1);
}

/** The subjects of a class with those who teach them there. */
export const useQueryClassCourseTeacher = read<{ courseInfo?: CourseTeachers[] }, [classId?: string]>((classId) => ({
  path: queryClassCourseTeacherRelationPath,
  params: { classId },
  isBackground: true,
  staleTime: 0,
  enabled: !!classId,
}));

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

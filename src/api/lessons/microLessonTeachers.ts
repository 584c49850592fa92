import { readPages } from '@/api/core/read';
import type { MicroLessonTeacher } from '@/domain/lessons/microLesson';

/** Teachers who have recorded micro-lessons. */
export const useQueryMicroLessonsTeachersPage = readPages<
  MicroLessonTeacher,
  [filter: { teacherName?: string; organId?: string }]
>((filter) => ({
  path: '/qbms/microLessonTeacher/queryMicroLessonTeachers',
  params: filter,
  key: [filter.teacherName || 'queryMicroLessonTeachers'],
}));

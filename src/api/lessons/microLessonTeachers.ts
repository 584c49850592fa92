import { readPages } from '@/api/core/read';
import type { Named } from '@/domain/account/user';

/** Teachers who have recorded micro-lessons. */
export const useQueryMicroLessonsTeachersPage = readPages<Named, [filter: { teacherName?: string; organId?: string }]>(
  (filter) => ({
    path: '/qbms/microLessonTeacher/queryMicroLessonTeachers',
    params: filter,
    key: [filter.teacherName || 'queryMicroLessonTeachers'],
  }),
);

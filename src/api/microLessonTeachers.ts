import type { Named } from '@/domain/user';
import { readPages } from './read';

/** Teachers who have recorded micro-lessons. */
export const useQueryMicroLessonsTeachersPage = readPages<Named, [filter: { teacherName?: string; organId?: string }]>(
  (filter) => ({
    path: '/qbms/microLessonTeacher/queryMicroLessonTeachers',
    params: filter,
    key: [filter.teacherName || 'queryMicroLessonTeachers'],
  }),
);

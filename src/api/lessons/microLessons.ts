/*
 * Reads micro-lessons as one list, by page or for a single question, follows a running upload, and
 * changes or deletes lessons. The reads take their request from a filter, and the two lists share
 * it through `lessons`. The writes name the keys whose replies they make out of date, so a read
 * moved to another key needs its writes adapted.
 */
import { queryAppQbtsKey, querySingleMic } from '@/api/core/keys';
import {
  deleteMicroLesson,
  queryMicroLessonsWithTeacherPath as lessonsPath,
  updateMicroLessonsPath,
} from '@/api/core/paths';
import { read, readData, readPages, readRows } from '@/api/core/read';
import { write } from '@/api/core/write';
import type { LessonFilter, MicroLesson } from '@/domain/lessons/microLesson';

/**
 * With `staleTime` 0 a kept reply counts as stale at once, so a screen that opens asks again.
 */
const fresh = { isBackground: true, staleTime: 0 };

/** Under the key of the works' questions, which carry lessons too: one refresh serves both. */
const lessons = (filter: LessonFilter) => ({ path: lessonsPath, params: filter, key: [queryAppQbtsKey] });

export const useQueryMicroLessonsWithTeacher = readRows<MicroLesson, [LessonFilter]>((filter) => ({
  ...lessons(filter),
  ...fresh,
}));

export const useQueryMicroLessonsWithTeacherPage = readPages<MicroLesson, [LessonFilter]>(lessons);

/**
 * Sends the same query on demand, when a caller wants the lessons at a given moment; it names no
 * key, so the lists stay untouched.
 */
export const useQueryMicroLessonsWithTeacherMut = write<LessonFilter, MicroLesson[]>({ path: lessonsPath });

type OneQuestion = Pick<LessonFilter, 'topicId' | 'studentId' | 'teacherId'> & { enable: boolean };

/**
 * `enable` is taken out of the filter: it decides whether to ask, and is not sent.
 */
export const useQuerySingleTopic = readRows<MicroLesson, [OneQuestion]>(
  ({ topicId, studentId, teacherId, enable }) => ({
    path: lessonsPath,
    params: { topicId, studentId, teacherId },
    key: [querySingleMic],
    enabled: enable,
    ...fresh,
  }),
);

/** How many lessons were made for the student, and how many are published. */
export const useQueryStudentHasMicroLessons = read<{ student: number; published: number }, [LessonFilter]>(
  (filter) => ({ path: '/qbms/microLesson/studentHasMicroLessons', params: filter, ...fresh }),
);

/** How much of an upload the server has taken in. */
export const useQueryUploadProgressById = readData<
  { readBytes: number; size: number },
  [{ id?: string; enabled: boolean }]
>(({ id, enabled }) => ({
  path: '/qbms/microLesson/getUploadProgressById',
  params: { id },
  enabled: !!id && enabled,
  refetchInterval: 1000,
  neverSaved: true,
  ...fresh,
}));

/**
 * Subject and grade alone make no change: they need a `chapterKnowledgeId`.
 */
type LessonChange =
  { isPublish: number } | { name: string } | { chapterKnowledgeId: string; subjectId?: string; gradeId?: string };

/**
 * One request carries the change for all `ids`: `{ ids: ['a', 'b'], name: 'x' }` names two lessons
 * alike.
 */
export const updateMicroLessonsMutation = write<{ ids: string[] } & LessonChange>({
  path: updateMicroLessonsPath,
  loading: '正在处理',
  success: '分享成功',
  refresh: [queryAppQbtsKey],
});

/**
 * A deleted lesson may stand in the lists and under its question, hence both keys.
 */
export const useDeleteMediaMutation = write<{ ids: string[] }>({
  path: deleteMicroLesson,
  loading: '正在处理',
  success: '删除成功',
  refresh: [queryAppQbtsKey, querySingleMic],
});

export const useQuerySubjectGradeByIdMutation = write<
  { id: string },
  { subjectId?: string; gradeId?: string; qbtId?: string; topicId?: string }
>({ path: '/qbms/microLesson/querySubjectGradeById' });

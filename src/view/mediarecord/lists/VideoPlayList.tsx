/*
 * Passes the route parameters into the query and lists the result, so whoever navigates here
 * decides which lessons appear.
 */
import { useQueryMicroLessonsWithTeacher } from '@/api/lessons/microLessons';
import { useParams } from '@/nav/useParams';
import { isTeacher } from '@/platform/appType';
import { share } from './lessonActions';
import { LessonList } from './LessonList';
import type { RowForm } from './LessonRow';

/**
 * Built once, when the module loads, so `isTeacher()` has to be right by then; only for a teacher
 * is deletion offered.
 */
const form: RowForm = { tags: ['wholeWork', 'review'], share, buttons: isTeacher() ? ['delete', 'play'] : ['play'] };

/** The videos of one question, or of a whole work. */
export default function VideoPlayList() {
  const { topicId, studentId, teacherId, isQbt, qbId, status } = useParams('VideoPlayList');
  const query = useQueryMicroLessonsWithTeacher({ topicId, studentId, teacherId, isQbt, qbId, status });
  return <LessonList query={query} form={form} />;
}

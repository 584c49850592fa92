/*
 * Decides which lessons a caller may see and lists them. visibleLessons keeps those that pass both
 * the filter (meets) and the caller's rights (sees). An author gets through at once; everybody
 * else needs a passed review first. After that, a lesson with a studentId goes by seesComment, and
 * the others by their scope in isPublish.
 */
import { CommentScope, Review, Scope, type LessonFilter } from '@/domain/lessons/microLesson';
import type { Caller } from '../../calls/call';
import { isAmong, matches } from '../../plain/matching';
import type { Lesson } from '../../records/lessons';
import { isFamily } from '../caller';
import { caresFor, membershipOf, ownChild } from '../rights';
import { publicationFor } from '../works/audience';
import { statusOf } from './review';

/** What she recorded of a child's answer stays behind when she leaves the school. */
export const isAuthor = (call: Caller, { teacherId, studentId, organId }: Lesson) =>
  !isFamily(call) && teacherId === call.account.id && (!studentId || !!membershipOf(call, organId));

/**
 * A teacher who isn't the author stops at the first line. A family sees what concerns its own
 * child; another child's only if it is meant for all students and the device's current child has
 * the work `qbId` published to it.
 */
function seesComment(call: Caller, { studentId, isPublish, qbId = '' }: Lesson) {
  if (!isFamily(call)) return false;
  if (caresFor(call, studentId)) return true;
  return isPublish === CommentScope.allStudents && !!publicationFor(call.db, qbId, call.session.studentId ?? '');
}

/**
 * A family belongs to the school of the device's current child, other callers to those where they
 * have a membership.
 */
const isOfSchool = (call: Caller, organId?: string) =>
  !!organId &&
  (isFamily(call) ? call.db.students.find(call.session.studentId)?.organId === organId : !!membershipOf(call, organId));

function sees(call: Caller, lesson: Lesson): boolean {
  if (isAuthor(call, lesson)) return true;
  // Stands after the author's check, so that authors still find their lessons that haven't passed.
  if (statusOf(lesson) !== Review.passed) return false;
  if (lesson.studentId) return seesComment(call, lesson);
  return (
    lesson.isPublish === Scope.everybody || (lesson.isPublish === Scope.school && isOfSchool(call, lesson.organId))
  );
}

const meets = (asked: LessonFilter, lesson: Lesson) =>
  (['topicId', 'studentId', 'teacherId', 'organId', 'isQbt', 'isPublish'] as const).every((field) =>
    matches(asked[field], lesson[field]),
  ) &&
  // Beside a period, `qbId` names its teaching aid.
  matches(asked.periodId || asked.qbId, lesson.qbId) &&
  matches(asked.status, statusOf(lesson)) &&
  isAmong(asked.isQbts?.map(String), String(lesson.isQbt)) &&
  isAmong(asked.isPublishs?.map(String), String(lesson.isPublish)) &&
  isAmong(asked.chapterKnowledgeIds, lesson.chapterKnowledgeId);

/** Those that the caller may see and that meet the filter, the newest first. */
export function visibleLessons(call: Caller, asked: LessonFilter = {}): Lesson[] {
  if (isFamily(call) && asked.studentId) ownChild(call, asked.studentId);
  // The sort is stable: through the reversal, of two lessons with the same createTime the later
  // one in the store comes first.
  return call.db.lessons
    .where((lesson) => meets(asked, lesson) && sees(call, lesson))
    .reverse()
    .sort((a, b) => b.createTime - a.createTime);
}

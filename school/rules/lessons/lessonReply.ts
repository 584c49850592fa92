/*
 * Shapes lessons for replies and sorts those the caller may see into the lists shown with a
 * question. `lessonLists` prepares the caller's lessons once and returns a function to apply to
 * each question; that function filters with `isOn` and passes what is left through `lessonReply`.
 * Families and teachers get the same four lists, filled by different rules.
 */
import { Scope } from '@/domain/lessons/microLesson';
import type { SignedInCall } from '../../calls/call';
import { gradeOf, subjectOf } from '../../catalogues/lookups';
import type { Database } from '../../records/database';
import type { Lesson } from '../../records/lessons';
import type { Question } from '../../records/questions';
import { isFamily } from '../caller';
import { firstPageOf } from '../questions/rows';
import { chapterReply } from '../textbooks/chapters';
import { statusOf } from './review';
import { isAuthor, visibleLessons } from './visibleLessons';

/**
 * The name of the work's bank comes before the work's own; undefined when the work isn't found.
 */
function workName(db: Database, { qbId }: Lesson) {
  const work = db.works.find(qbId);
  return db.banks.find(work?.bankId)?.name ?? work?.name;
}

/**
 * Undefined when the question isn't found; `page` alone is undefined when it has no first page.
 */
function questionPlace(db: Database, { qbtId }: Lesson) {
  const question = db.questions.find(qbtId);
  return question && { page: firstPageOf(db, question)?.pageNumber, questionNumber: question.questionNumber };
}

/** It never names the student of a comment video, which his classmates may see too. */
export function lessonReply({ db, origin }: SignedInCall, lesson: Lesson, appends?: string[]) {
  // `studentId` is deliberately not taken out here; the reply only tells by `isStudent` whether
  // there is one, 0 for yes and 1 for no.
  const { id, name, teacherId, seconds, createTime, remark, isQbt, isPublish, topicId, qbId, qbtId } = lesson;
  // Grade and subject are those of this chapter, so a lesson whose chapter isn't found has no
  // `chapterKnowledgeDomain` either.
  const point = db.chapters.find(lesson.chapterKnowledgeId);
  return {
    id,
    name,
    seconds,
    createTime,
    remark,
    isQbt,
    isPublish,
    topicId,
    qbId,
    qbtId,
    url: origin + lesson.path,
    status: statusOf(lesson),
    isStudent: lesson.studentId ? 0 : 1,
    teacher: { id: teacherId, name: db.accounts.find(teacherId)?.name },
    chapterKnowledgeDomain: point && chapterReply(point),
    gradeDomain: gradeOf(point?.gradeId),
    subjectDomain: subjectOf(point?.subjectId),
    qbOrQbrName: appends?.includes('qb') ? workName(db, lesson) : undefined,
    questionBankTopicDomain: appends?.includes('qbt') ? questionPlace(db, lesson) : undefined,
  };
}

/** A lesson follows its topic into other works; a comment video stays with the question as it was answered. */
const isOn = (question: Question, { studentId, qbtId, topicId }: Lesson) =>
  studentId ? qbtId === question.id : topicId === question.topicId;

/** Gives the four lists of lessons that a question carries for the caller. */
export function lessonLists(call: SignedInCall) {
  const visible = visibleLessons(call);
  // The first test matters when no child is in use: two undefined ids would be equal, and ordinary
  // lessons would count as the child's.
  const isChilds = ({ studentId }: Lesson) => !!studentId && studentId === call.session.studentId;
  // The caller's own lessons are kept out, so a teacher's published lesson doesn't appear both
  // here and in `microLessons`.
  const ofOthers = (scope: number) => (lesson: Lesson) => !isAuthor(call, lesson) && lesson.isPublish === scope;

  return (question: Question) => {
    const list = (test: (lesson: Lesson) => boolean) =>
      visible.filter((lesson) => isOn(question, lesson) && test(lesson)).map((lesson) => lessonReply(call, lesson));
    // Lists that don't apply to the caller are still sent, as empty ones.
    const none = { ownMicroLessons: [], microLessonAllPublics: [], microLessonOrganPublics: [] };
    // For a family the visible lessons on the question split in two: the comment videos of the
    // child in use, and everything else.
    if (isFamily(call))
      return { ...none, ownMicroLessons: list(isChilds), microLessons: list((lesson) => !isChilds(lesson)) };
    // A teacher's own comment videos are in none of these lists, since `microLessons` wants no
    // student and the public ones want another author.
    return {
      ...none,
      microLessons: list((lesson) => isAuthor(call, lesson) && !lesson.studentId),
      microLessonAllPublics: list(ofOthers(Scope.everybody)),
      microLessonOrganPublics: list(ofOthers(Scope.school)),
    };
  };
}

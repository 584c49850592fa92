/*
 * Handles short video lessons from upload through change and deletion to the lists that students
 * and teachers see. Changes go through ownLessons, which admits authors only, and reading goes
 * through visibleLessons, so the two rules stay separate. A lesson may concern a whole question or
 * one student's answer; the presence of studentId selects the scopes it may have and is passed to
 * firstReview for its first review state.
 */
import { CommentScope, Review, Scope, type LessonFilter } from '@/domain/lessons/microLesson';
import type { SignedInCall } from '../../calls/call';
import { Page, type Paged } from '../../calls/paging';
import { forbidden, Refusal } from '../../plain/refusal';
import type { Lesson } from '../../records/lessons';
import { deleteLesson } from '../../rules/lessons/deleteLesson';
import { lessonReply } from '../../rules/lessons/lessonReply';
import { firstReview } from '../../rules/lessons/review';
import { isAuthor, visibleLessons } from '../../rules/lessons/visibleLessons';
import { needStrokeRight } from '../../rules/pens/strokeRights';
import { openWork } from '../../rules/works/access';
import { signedIn, teacher, type Endpoints } from '../endpoint';

/**
 * Every upload field is typed as a string, which is why flags are compared with '0' and numbers
 * converted by hand.
 */
type Form = Partial<Record<keyof Lesson | 'isStudent', string>>;
type Change = { ids: string[] } & Partial<Pick<Lesson, 'name' | 'isPublish' | 'chapterKnowledgeId'>>;

/** The `topicId` of what is recorded on the board. */
const board = '9';

/**
 * Compares as strings, so 1 and '1' both match, and returns the number from the scope table.
 * Lessons about a student's answer are limited to CommentScope.
 */
function checkedScope(given: unknown, isComment: boolean): number {
  const scopes: number[] = Object.values(isComment ? CommentScope : Scope);
  const scope = scopes.find((each) => String(each) === String(given));
  if (scope === undefined) throw new Refusal('不能设置为该公开范围');
  return scope;
}

function upload(form: Form, call: SignedInCall) {
  const { db, school, account, session } = call;
  const { name, topicId, qbId, qbtId, chapterKnowledgeId } = form;
  const bytes = call.files[0]?.bytes;
  if (!bytes?.length) throw new Refusal('视频文件为空');
  if (!topicId) throw new Refusal('请选择题目');
  // A board recording belongs to no work, so only other topics must name a work open to the
  // caller.
  if (topicId !== board) openWork(call, { qbId });
  const studentId = form.isStudent === '0' ? db.students.get(form.studentId).id : undefined;
  // A lesson on a student's answer shows that student's writing, so the right to read those
  // strokes is needed first.
  if (studentId) needStrokeRight(call, 'read', studentId, [qbId ?? '']);
  if (chapterKnowledgeId) db.chapters.get(chapterKnowledgeId);
  // Without a given scope the lesson starts with Scope.author.
  const isPublish = checkedScope(form.isPublish ?? Scope.author, !!studentId);

  // The file is stored only here, after all the checks above, so a refused upload leaves none
  // behind. Seconds are floored and kept from going negative: '12.7' becomes 12, while '-3' and
  // unreadable text become 0.
  return db.lessons.add({
    id: db.newId(),
    teacherId: account.id,
    organId: session.organId,
    createTime: Date.now(),
    name,
    topicId,
    qbId,
    qbtId,
    studentId,
    chapterKnowledgeId,
    isPublish,
    isQbOrQbr: Number(form.isQbOrQbr) || undefined,
    isQbt: form.isQbt === '0' ? 0 : 1,
    seconds: Math.max(0, Math.floor(Number(form.seconds)) || 0),
    size: bytes.length,
    path: school.files.add({ type: 'video/mp4', bytes }, 'mp4'),
    ...firstReview(!!studentId),
  }).id;
}

/**
 * Returns the lessons only if the caller is the author of all of them. Without ids the list is
 * empty and passes.
 */
function ownLessons(call: SignedInCall, ids: string[] = []): Lesson[] {
  const lessons = ids.map((id) => call.db.lessons.get(id));
  if (!lessons.every((lesson) => isAuthor(call, lesson))) throw forbidden();
  return lessons;
}

function progress({ id }: { id: string }, call: SignedInCall) {
  const lesson = ownLessons(call, [id])[0]!;
  // The flag must be read before it is set below, since the reply depends on whether this is the
  // first poll.
  const { size, wasPolled } = lesson;
  lesson.wasPolled = true;
  // The file is already stored when a lesson exists, so these bytes are not measured. The first
  // poll reports half and later ones the full size: for 1001 bytes, 500 and then 1001.
  return { readBytes: wasPolled ? size : Math.floor(size / 2), size };
}

function update({ ids, name, isPublish, chapterKnowledgeId }: Change, call: SignedInCall) {
  // All copies are built and checked before any is stored, so an invalid scope for one lesson
  // leaves every lesson unchanged. An empty name or chapter means no change, whereas isPublish is
  // compared with null so that 0 would still count as a value.
  const changed = ownLessons(call, ids).map((lesson) => ({
    ...lesson,
    ...(name && { name }),
    ...(isPublish != null && { isPublish: checkedScope(isPublish, !!lesson.studentId) }),
    ...(chapterKnowledgeId && { chapterKnowledgeId: call.db.chapters.get(chapterKnowledgeId).id }),
  }));
  // Each copy keeps its id and is stored in place of the lesson it was made from.
  for (const lesson of changed) call.db.lessons.add(lesson);
}

function remove({ ids }: { ids: string[] }, call: SignedInCall) {
  for (const lesson of ownLessons(call, ids)) deleteLesson(call.school, lesson);
}

/** What the two tabs of a child's lessons on a whole work list. */
function counts({ studentId, ...asked }: LessonFilter, call: SignedInCall) {
  // Later spreads win: the request may override the two defaults, but the tab's own filter
  // overrides the request.
  const count = (tab: LessonFilter) =>
    visibleLessons(call, { isQbt: 1, status: Review.passed, ...asked, ...tab }).length;
  // The student id was taken out of asked, so it narrows the student tab only. If none is given,
  // the student of the session is used, and without either that tab counts 0.
  const child = studentId ?? call.session.studentId;
  return {
    student: child ? count({ studentId: child }) : 0,
    published: count({ isPublishs: [Scope.everybody, Scope.school] }),
  };
}

function course({ id }: { id: string }, call: SignedInCall) {
  const lesson = call.db.lessons.get(id);
  // The includes test compares references, so it works only as long as the store and
  // visibleLessons hand out the same object.
  if (!visibleLessons(call).includes(lesson)) throw forbidden();
  // A lesson may have no chapter; subject and grade are then undefined while the topic is still
  // returned.
  const point = call.db.chapters.find(lesson.chapterKnowledgeId);
  return { subjectId: point?.subjectId, gradeId: point?.gradeId, qbtId: lesson.qbtId, topicId: lesson.topicId };
}

function authors(asked: Paged<{ teacherName?: string; organId?: string }>, call: SignedInCall) {
  const { accounts, organs } = call.db;
  const rows = visibleLessons(call, { organId: asked.organId }).map(({ teacherId, organId }) => ({
    id: teacherId,
    teacherId,
    teacherName: accounts.find(teacherId)?.name ?? '',
    organDomain: { id: organId, name: organs.find(organId)?.name },
  }));
  // Leaves one row per teacher. A Map keeps the position of the first row but the value of the
  // last, so a teacher with lessons in two organs is shown with the organ of the later one.
  const distinct = [...new Map(rows.map((row) => [row.id, row])).values()];
  // The name filter is applied before paging, so pages are cut from matching teachers only;
  // without teacherName nobody is filtered out.
  return new Page(
    distinct.filter(({ teacherName }) => teacherName.includes(asked.teacherName ?? '')),
    asked,
  );
}

export const microLessons: Endpoints = {
  '/qbms/microLesson/uploadMicroLesson': teacher(upload),
  '/qbms/microLesson/getUploadProgressById': teacher(progress),
  '/qbms/microLesson/updateMicroLessons': teacher(update),
  '/qbms/microLesson/deleteMicroLessons': teacher(remove),
  '/qbms/microLesson/queryMicroLessonsWithTeacher': signedIn<Paged<LessonFilter>>(
    (asked, call) =>
      new Page(visibleLessons(call, asked), asked, (lesson) => lessonReply(call, lesson, asked.queryAppends)),
  ),
  '/qbms/microLesson/studentHasMicroLessons': signedIn(counts),
  '/qbms/microLesson/querySubjectGradeById': signedIn(course),
  '/qbms/microLessonTeacher/queryMicroLessonTeachers': signedIn(authors),
};

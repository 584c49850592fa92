import type { Session } from '../stores/session';

/** Lists that come from a search index or a copy of the database, beside those that are asked for by `isQueryEs`. */
const lateLists = new Set([
  ...['queryAppQbts', 'queryQuestionRegroupToCheck', 'queryMicroLessonTeachers', 'queryMicroLessonsWithTeacher'],
  ...['queryOwnQuestionRegroupsV2', 'queryOwnUserQbsV2', 'queryOneStudentQbMarks', 'queryUserMarkCanvasDatas'],
  ...['queryOpenCourseDetailV3s', 'queryOrganOpenCourseDetails', 'queryOcSfDetails', 'queryHandwritingDetails'],
  ...['queryOrganOwnUser', 'queryUserOwnUseOrganRoles', 'queryClassCourseTeacherRelation', 'queryOrganStudents'],
  ...['queryManagedClasses', 'queryClasses', 'queryOneManagerClassStudentV2s', 'listStudentsSmartPenByClassId'],
  ...['currentXqUserStudents', 'currentStudentClasses', 'queryBindSmartPens'],
]);

/** Questions, and what the app sends by itself or to say who is using it. */
const changesNoList =
  /^(query|list|current|get|check|have|student|subject)|(AppLog|UserCache|DayVisit|Strokes|UseOrgan|UseStudent|Progress)$/;

/** Milliseconds after which they know of a change. */
const delay = 1000;

/** What a login was told last, by question, and when it changed something last. */
class Told {
  readonly texts = new Map<string, string>();
  changedAt = 0;
}
const toldTo = new WeakMap<Session, Told>();

/** Answers as such a school does: for a moment after a login has changed something, its lists read as before. */
export async function answerLate(session: Session, path: string, fields: unknown, answer: () => Promise<string>) {
  const told = toldTo.get(session) ?? new Told();
  toldTo.set(session, told);
  const name = path.slice(path.lastIndexOf('/') + 1);
  if (!changesNoList.test(name)) return answer().finally(() => (told.changedAt = Date.now()));

  const isLate = lateLists.has(name) || !!(fields as { isQueryEs?: number } | null)?.isQueryEs;
  const question = JSON.stringify([session.organId, session.studentId, path, fields]);
  const former = isLate && Date.now() - told.changedAt < delay ? told.texts.get(question) : undefined;
  const text = former ?? (await answer());
  if (isLate) told.texts.set(question, text);
  return text;
}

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
  /^(query|list|current|get|check|have|student|subject|xqUserHas|appUpgrade|initAdd)|(AppLog|UserCache|DayVisit|PensInfo|Strokes|UseOrgan|UseStudent|Progress)$/;

/** Milliseconds after which they know of a change. */
const delay = 1000;

/** What a login was told, by question, and when it changed something. */
class Told {
  readonly answers = new Map<string, { text: string; at: number }>();
  changedAt = 0;
  /** The latest change of which the lists know. */
  knownChangeAt = 0;

  noteChange() {
    if (Date.now() - this.changedAt >= delay) this.knownChangeAt = this.changedAt;
    this.changedAt = Date.now();
  }
  /** The answer from before the last change, while that is all that the lists know. */
  former(question: string) {
    const answer = Date.now() - this.changedAt < delay ? this.answers.get(question) : undefined;
    return answer && answer.at >= this.knownChangeAt ? answer.text : undefined;
  }
}
const toldTo = new WeakMap<Session, Told>();

/** Answers as another school might: for a moment after a login has changed something, its lists read as before. */
export async function answerLate(session: Session, path: string, fields: unknown, answer: () => Promise<string>) {
  const told = toldTo.get(session) ?? new Told();
  toldTo.set(session, told);
  const name = path.slice(path.lastIndexOf('/') + 1);
  if (!changesNoList.test(name)) return answer().finally(() => told.noteChange());

  const isLate = lateLists.has(name) || !!(fields as { isQueryEs?: number } | null)?.isQueryEs;
  if (!isLate) return answer();
  const question = JSON.stringify([session.organId, session.studentId, path, fields]);
  const former = told.former(question);
  if (former !== undefined) return former;
  const text = await answer();
  told.answers.set(question, { text, at: Date.now() });
  return text;
}

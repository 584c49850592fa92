/*
 * Answers the requests around the shared screen: what a teacher's own screen holds, which marking
 * a parent can follow, and the classes, people, questions and written boxes a screen is filled
 * with. Nothing here changes a screen. Where a request names a class, a work or a student, the
 * right to it is checked before the answer is built. One helper, boxesWithPages, pairs written
 * boxes with their pages both for a single question in full and for the first box of several
 * questions.
 */
import { UserType } from '@/domain/account/user';
import type { SignedInCall } from '../../calls/call';
import { forbidden } from '../../plain/refusal';
import type { Database } from '../../records/database';
import { classReply } from '../../rules/classes/classReply';
import { coursesOf, subjectNameOf } from '../../rules/classes/courses';
import { rollOf } from '../../rules/classes/studentReply';
import { emptyScreen, screenOf, screenReply } from '../../rules/lessons/screenReply';
import { attends, runningMarkings } from '../../rules/lessons/screens';
import { boxReply } from '../../rules/marking/boxReply';
import { pageReply } from '../../rules/pages/pageReply';
import { needStrokeRight } from '../../rules/pens/strokeRights';
import { questionReply, withoutKeys } from '../../rules/questions/questionReply';
import { boxesOf, questionsOf } from '../../rules/questions/rows';
import { isStudentOpenTo, managedClasses, openClass } from '../../rules/rights';
import { openWork } from '../../rules/works/access';
import type { WorkKeys } from '../../rules/works/whichWork';
import { ofList, parent, teacher, type Endpoints } from '../endpoint';

const courseReplies = (db: Database, teacherId: string, classId: string) =>
  coursesOf(db, teacherId, classId).map((course) => ({ id: course.id, name: subjectNameOf(course) }));

function markingOfChild(_: object, { db, session }: SignedInCall) {
  // If several markings run that this session attends, the last one in the list wins.
  const screen = runningMarkings(db).findLast(({ classId }) => attends(db, session, classId));
  // No running marking is an ordinary answer, an empty screen, and not a refusal.
  if (!screen) return screenReply(emptyScreen());
  // The assertion relies on attends matching no screen without a class.
  const { id, name, headTeacherId } = db.classes.get(screen.classId!);
  const head = db.accounts.find(headTeacherId);
  const organClass = { id, name, headTeacher: head && { name: head.name } };
  // Takes the first course the marking teacher has in this class; the field is undefined if she
  // has none there.
  return { ...screenReply(screen), organClass, course: courseReplies(db, screen.id, id)[0] };
}

function membersOfClass({ ctchClassId }: { ctchClassId: string }, call: SignedInCall) {
  const { db, account } = call;
  openClass(call, ctchClassId);
  const students = rollOf(db, ctchClassId).map((student) => ({ ...student, userType: UserType.student }));
  // The calling teacher heads the list, before the roll, and userType tells her from the students.
  return { baseReports: [{ id: account.id, name: account.name, userType: UserType.teacher }, ...students] };
}

interface AnswerQuestion {
  userOrStudentId: string;
  qbtId: string;
}

function boxesWithPages({ userOrStudentId, qbtId }: AnswerQuestion, call: SignedInCall) {
  const { db, account } = call;
  const question = db.questions.get(qbtId);
  // The question is looked up first because the request names no work: both checks need the work
  // it belongs to.
  openWork(call, { qbId: question.workId });
  needStrokeRight(call, 'read', userOrStudentId, [question.workId]);
  // Any id but the caller's own counts as a student's.
  const userType = userOrStudentId === account.id ? UserType.teacher : UserType.student;
  return boxesOf(db, question).map((box) => {
    const page = pageReply(call, db.pages.get(box.printedPageId));
    // One page reply serves under both names, so pageData and maskPageDomain are the same object.
    return { userType, mark: { ...boxReply(call, box, userOrStudentId), pageData: page, maskPageDomain: page } };
  });
}

/**
 * A question without boxes adds nothing, so the list can be shorter than what was asked: three
 * questions, one of them without boxes, give two entries. Do not match answers to questions by
 * position.
 */
const firstBoxes = (asked: AnswerQuestion[], call: SignedInCall) => ({
  markStrokes: asked.flatMap((question) => boxesWithPages(question, call).slice(0, 1)),
});

const studentsAsked = (asked: { id: string }[], call: SignedInCall) =>
  asked.map(({ id }) => {
    // One student who is not open to the caller refuses the whole request, not just that entry.
    if (!isStudentOpenTo(call, id)) throw forbidden();
    return { id, name: call.db.students.get(id).name };
  });

/** What each teacher's shared screen shows, and what she needs to steer it. */
export const screens: Endpoints = {
  '/qbms/bbbRest/queryOwnMonitorScreenMsgs': teacher((_, call) => screenReply(screenOf(call))),
  '/qbms/bbbRest/queryStudentMonitorScreenMsgV2s': parent(markingOfChild),
  '/qbms/bbbRest/queryOwnMonitorScreenMsgV2s': teacher((_, call) => ({
    organClasses: managedClasses(call).map((entry) => ({
      ...classReply(call.db, entry),
      courses: courseReplies(call.db, call.account.id, entry.id),
    })),
  })),
  '/qbms/bbbRest/queryScreenClassStudents': teacher(membersOfClass),
  '/qbms/bbbRest/queryScreenQbts': teacher<WorkKeys>((keys, call) => ({
    dataList: questionsOf(call.db, openWork(call, keys).id).map((row) => questionReply(call.db, row, withoutKeys)),
  })),
  '/qbms/bbbRest/queryNowMarksStorkess': teacher(ofList(firstBoxes)),
  '/qbms/bbbRest/queryOneStudentAllMarkStorkes': teacher<AnswerQuestion>((question, call) => ({
    baseReports: boxesWithPages(question, call),
  })),
  '/xqdb/student/queryStudentList': teacher(ofList(studentsAsked)),
};

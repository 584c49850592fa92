import {
  isMarkingRunning,
  screenPlaceholders,
  UserType,
  withoutPlaceholders,
  type ScreenDomain,
  type ScreenStudent,
} from '@/domain/lessons/screen';
import { decodeForm } from '@/domain/text/formCodec';
import { subjects } from '../../catalogues/lookups';
import type { Screen } from '../../records/classroom';
import type { Database } from '../../records/database';
import { attends, runningMarkings } from '../../rules/lessons/screens';
import { boxReply } from '../../rules/marking/boxReply';
import { pageReply } from '../../rules/pages/pageReply';
import { needStrokeRight } from '../../rules/pens/strokeRights';
import { questionReply, withoutKeys } from '../../rules/questions/questionReply';
import { boxesOf, questionsOf } from '../../rules/questions/rows';
import { isClassOpenTo, openClass, teachesClass } from '../../rules/rights';
import { classesOf, classRecord, studentRecord } from '../../rules/views';
import { openWork } from '../../rules/works/access';
import { idOfWorkMeant, type WorkKeys } from '../../rules/works/whichWork';
import {
  ofList,
  parent,
  teacher,
  type Caller,
  type Endpoints,
  type SignedInCall,
  type SocketMethod,
} from '../../server/endpoint';
import { forbidden } from '../../server/refusal';

const method = 'clientqueryOwnMonitorScreenMsgs';

const emptyScreen = (id = ''): Screen => ({ id, screenStrokeDomains: [] });
const screenOf = ({ db, account }: Caller) => db.screens.find(account.id) ?? emptyScreen(account.id);

const screenReply = ({ qbId, periodId, qbtId, classId, isQbOrQbr, qrType, screenStrokeDomains }: Screen) => ({
  qbId: qbId ?? screenPlaceholders.qbId,
  periodId: periodId ?? screenPlaceholders.periodId,
  qbtId: qbtId ?? screenPlaceholders.qbtId,
  classId: classId ?? screenPlaceholders.classId,
  ...{ isQbOrQbr, qrType, screenStrokeDomains },
});

const coursesOf = (db: Database, teacherId: string, classId: string) =>
  db.courseTeachers
    .where((entry) => entry.classId === classId && entry.teacherId === teacherId)
    .map(({ courseId }) => ({
      id: courseId,
      name: subjects.find(({ id }) => id === db.courses.get(courseId).subjectId)?.name,
    }));

/** In a frame everything is a text. */
type Sent = Partial<Record<keyof Omit<ScreenDomain, 'screenStrokeDomains' | 'ids'>, string>> & {
  screenStrokeDomains?: Partial<Record<keyof ScreenStudent, string>>[];
  ids?: string[];
};

const numberOf = (text?: string) => Number(text) || undefined;
const listOf = <T>(field?: T[]): T[] => (Array.isArray(field) ? field : []);

function fieldsOf(sent: Sent): ScreenDomain {
  const fields: ScreenDomain = {};
  for (const name of ['qbId', 'periodId', 'qbtId', 'classId'] as const)
    if (name in sent) fields[name] = sent[name] || null;
  for (const name of ['isQbOrQbr', 'qrType'] as const) if (name in sent) fields[name] = numberOf(sent[name]);
  return withoutPlaceholders(fields);
}

function entriesAfterAdd(sent: Sent, kept: ScreenStudent[]): ScreenStudent[] {
  const entries = listOf(sent.screenStrokeDomains).map(({ id = '', name, userType, showType, pageId, paperType }) => ({
    ...{ id, name, userType: numberOf(userType), showType: numberOf(showType) },
    ...{ pageId: numberOf(pageId), paperType: paperType || undefined },
  }));
  return entries.length > 0 ? [...new Map([...kept, ...entries].map((entry) => [entry.id, entry])).values()] : [];
}

/** Only what is new is asked about: a work that has been deleted since must not keep her from changing the rest. */
function needRights(caller: Caller, old: Screen, next: Screen) {
  const { db, account } = caller;
  if (idOfWorkMeant(next) && idOfWorkMeant(next) !== idOfWorkMeant(old)) openWork(caller, next);
  if (next.qbtId && next.qbtId !== old.qbtId) openWork(caller, { qbId: db.questions.get(next.qbtId).workId });
  const added = next.screenStrokeDomains.filter((entry) => !old.screenStrokeDomains.includes(entry));
  if (added.length > 0 || (next.classId && next.classId !== old.classId)) openClass(caller, next.classId ?? undefined);
  const seated = new Set(db.classStudents.where((seat) => seat.classId === next.classId).map((seat) => seat.studentId));
  if (added.some(({ id }) => id !== account.id && !seated.has(id))) throw forbidden();
}

const goesOn = (old: Screen, next: Screen) => isMarkingRunning(next) && next.classId === old.classId;

function echo({ db, school }: Caller, old: Screen, next: Screen) {
  const tellClass = ({ classId }: Screen, screen: Screen) =>
    school.sockets.sendTo((session) => attends(db, session, classId), { method, data: screenReply(screen) });
  school.sockets.sendTo(({ userId }) => userId === next.id, { method, data: screenReply(next) });
  if (isMarkingRunning(old) && !goesOn(old, next)) tellClass(old, emptyScreen());
  if (isMarkingRunning(next)) tellClass(next, next);
}

const change =
  (entriesOf: (sent: Sent, kept: ScreenStudent[]) => ScreenStudent[]): SocketMethod =>
  (frame, caller) => {
    const sent = decodeForm(frame).screenDomain as Sent | undefined;
    if (caller.session.realm !== 'teacher' || typeof sent !== 'object') throw forbidden();
    const old = screenOf(caller);
    const next = { ...old, ...fieldsOf(sent) };
    // Members of one class never stay on under another's name.
    next.screenStrokeDomains = entriesOf(sent, next.classId === old.classId ? old.screenStrokeDomains : []);
    if (!goesOn(old, next)) next.clearedPages = undefined;
    needRights(caller, old, next);
    echo(caller, old, caller.db.screens.add(next));
  };

export const screenSocket: Record<string, SocketMethod> = {
  serveraddOwnScreenStudent: change(entriesAfterAdd),
  serverdeleteOwnScreenStudents: change(({ ids }, kept) => kept.filter(({ id }) => !listOf(ids).includes(id))),
};

function markingOfChild(_: object, { db, session }: SignedInCall) {
  const screen = runningMarkings(db).findLast(({ classId }) => attends(db, session, classId));
  if (!screen) return screenReply(emptyScreen());
  const { id, name, headTeacherId } = db.classes.get(screen.classId!);
  const head = db.accounts.find(headTeacherId);
  const organClass = { id, name, headTeacher: head && { name: head.name } };
  return { ...screenReply(screen), organClass, course: coursesOf(db, screen.id, id)[0] };
}

function membersOfClass({ ctchClassId }: { ctchClassId: string }, call: SignedInCall) {
  const { db, account } = call;
  openClass(call, ctchClassId);
  const students = db.classStudents
    .where(({ classId }) => classId === ctchClassId)
    .sort((a, b) => Number(a.studentNum) - Number(b.studentNum))
    .map(({ studentId: id, studentNum }) => ({
      id,
      name: db.students.get(id).name,
      studentNum,
      userType: UserType.student,
    }));
  return { baseReports: [{ id: account.id, name: account.name, userType: UserType.teacher }, ...students] };
}

interface AnswerQuestion {
  userOrStudentId: string;
  qbtId: string;
}

function boxesWithPages({ userOrStudentId, qbtId }: AnswerQuestion, call: SignedInCall) {
  const { db, account } = call;
  const question = db.questions.get(qbtId);
  openWork(call, { qbId: question.workId });
  needStrokeRight(call, 'read', userOrStudentId, [question.workId]);
  const userType = userOrStudentId === account.id ? UserType.teacher : UserType.student;
  return boxesOf(db, question).map((box) => {
    const page = pageReply(call, db.pages.get(box.printedPageId));
    return { userType, mark: { ...boxReply(call, box, userOrStudentId), pageData: page, maskPageDomain: page } };
  });
}

const firstBoxes = (asked: AnswerQuestion[], call: SignedInCall) => ({
  markStrokes: asked.flatMap((question) => boxesWithPages(question, call).slice(0, 1)),
});

const studentsAsked = (asked: { id: string }[], call: SignedInCall) =>
  asked.map(({ id }) => {
    if (!classesOf(call.db, id).some((entry) => isClassOpenTo(call, entry))) throw forbidden();
    return studentRecord(call.db, call.db.students.get(id));
  });

/** What each teacher's shared screen shows, and what she needs to steer it. */
export const screens: Endpoints = {
  '/qbms/bbbRest/queryOwnMonitorScreenMsgs': teacher((_, call) => screenReply(screenOf(call))),
  '/qbms/bbbRest/queryStudentMonitorScreenMsgV2s': parent(markingOfChild),
  '/qbms/bbbRest/queryOwnMonitorScreenMsgV2s': teacher((_, call) => ({
    organClasses: call.db.classes
      .where((entry) => entry.organId === call.session.organId && teachesClass(call, entry))
      .map((entry) => ({ ...classRecord(call.db, entry), courses: coursesOf(call.db, call.account.id, entry.id) })),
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

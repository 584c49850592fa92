import { settings } from '@/config/build';
import { regMobile } from '@/config/constants';
import { grades, pick } from '../../catalogues/lookups';
import type { Student } from '../../records/people';
import { accountOf, entrust, join } from '../../rules/account/people';
import { needFreeNumber, seatOfNumber } from '../../rules/classes/studentNumbers';
import { administers, openClass, ownChild } from '../../rules/rights';
import { classesOf, studentRecord } from '../../rules/views';
import {
  administrator,
  needing,
  parent,
  signedIn,
  type Caller,
  type Endpoints,
  type SignedInCall,
  type SocketMethod,
} from '../../server/endpoint';
import { forbidden, Refusal } from '../../server/refusal';

/** Children that one account may care for. */
const mostChildren = 8;

const childrenOf = ({ db }: Caller, userId: string): Student[] =>
  db.guardians.where((guardian) => guardian.userId === userId).map(({ studentId }) => db.students.get(studentId));

function useStudent(studentId: string, call: Caller) {
  call.session.studentId = ownChild(call, studentId).id;
}

const currentStudent = ({ db, session }: SignedInCall) => db.students.find(session.studentId);

interface NewChild {
  name: string;
  sex: number;
  brith?: string;
}

function addChild({ name, sex, brith }: NewChild, { db, account, session }: SignedInCall) {
  if (!name.trim()) throw new Refusal('请输入真实姓名');
  const organId = session.organId ?? settings.defaultOrganId;
  const student = db.students.add({ id: db.newId(), name: name.trim(), sex, birthday: brith, organId });
  entrust(db, account.id, student.id);
  return studentRecord(db, student);
}

/** A child whom nobody else cares for goes with all its data. */
function removeChild({ studentId }: { studentId: string }, call: SignedInCall) {
  const { db, account } = call;
  const student = ownChild(call, studentId);
  db.guardians.removeWhere((entry) => entry.userId === account.id && entry.studentId === studentId);
  if (db.guardians.first((entry) => entry.studentId === studentId)) return;
  db.classStudents.removeWhere((entry) => entry.studentId === studentId);
  db.students.remove(student);
}

function associate({ studentId }: { studentId: string }, call: SignedInCall) {
  const { db, account, session } = call;
  if (!session.foundStudentIds.has(studentId)) throw forbidden('请先通过手机号验证要关联的学生');
  const student = db.students.get(studentId);
  const own = childrenOf(call, account.id);
  if (own.length >= mostChildren) throw new Refusal(`最多只能添加${mostChildren}名学生`, 223009);
  if (own.some(({ id, name }) => id !== studentId && name === student.name))
    throw new Refusal(`您已有同名学生${student.name}`, 230003);
  entrust(db, account.id, studentId);
  join(db, account.id, student.organId);
}

interface StudentChange {
  id: string;
  name?: string;
  sex?: number;
  /** Both are given by teachers only. */
  classId?: string;
  studentNum?: string;
}

function updateStudent({ id, name, sex, classId, studentNum }: StudentChange, call: SignedInCall) {
  const { db } = call;
  const seat = classId
    ? db.classStudents.first((entry) => entry.classId === classId && entry.studentId === id)
    : undefined;
  if (seat) openClass(call, classId);
  else ownChild(call, id);
  const student = db.students.get(id);
  if (name !== undefined && !name.trim()) throw new Refusal('请输入姓名');
  // Two may share a number, as a family can join with a taken one: keeping it is no change.
  if (seat && studentNum && Number(studentNum) !== Number(seat.studentNum))
    needFreeNumber(db, seat.classId, studentNum);
  student.name = name?.trim() ?? student.name;
  student.sex = sex ?? student.sex;
  if (seat && studentNum) seat.studentNum = studentNum;
}

interface StudentSearch {
  organId?: string;
  nameLike?: string;
  mobile?: string;
}

/** Searches the schools that the caller administers, or one of them. */
function findStudents({ organId, nameLike = '', mobile }: StudentSearch, call: SignedInCall) {
  const { db } = call;
  if (organId && !administers(call, organId)) throw forbidden();
  const cares = (student: Student) =>
    db.guardians
      .where((entry) => entry.studentId === student.id)
      .some((entry) => db.accounts.get(entry.userId).mobile === mobile);
  return db.students
    .where((student) => (organId ? student.organId === organId : administers(call, student.organId)))
    .filter((student) => student.name.includes(nameLike) && (!mobile || cares(student)))
    .map((student) => studentRecord(db, student));
}

interface JoinRequest {
  studentName: string;
  studentNum: string;
  classId: string;
  studentId?: string;
}

/** The class whose QR code the caller has scanned. */
function invitingClass({ classId }: JoinRequest, { db, school, caller }: SignedInCall) {
  if (!school.qrRecords.isHeldBy(caller, `organClassId=${classId}`)) throw forbidden('请重新扫描班级二维码');
  return db.classes.get(classId);
}

function checkNumber(request: JoinRequest, call: SignedInCall) {
  const { id } = invitingClass(request, call);
  if (seatOfNumber(call.db, id, request.studentNum))
    throw new Refusal(`学号${request.studentNum}已存在，是否继续加入？`, 230001);
}

function joinClass(request: JoinRequest, call: SignedInCall) {
  const { db, account } = call;
  const organClass = invitingClass(request, call);
  const seats = db.classStudents.where(({ classId }) => classId === organClass.id);
  const name = request.studentName.trim();
  if (seats.some(({ studentId }) => studentId === request.studentId)) throw new Refusal('该学生已在班级中');
  if (!request.studentId && seats.some(({ studentId }) => db.students.get(studentId).name === name))
    throw new Refusal(`班级中已有学生${name}，请通过手机号关联`, 230003);
  const studentId = request.studentId ? ownChild(call, request.studentId).id : addChild({ name, sex: 1 }, call).id;
  db.students.get(studentId).organId = organClass.organId;
  join(db, account.id, organClass.organId);
  db.classStudents.add({ id: db.newId(), classId: organClass.id, studentId, studentNum: request.studentNum });
}

export const students: Endpoints = {
  '/xqdb/student/currentXqUserStudents': parent((_, { db, account }) =>
    db.guardians
      .where(({ userId }) => userId === account.id)
      .map(({ studentId, first }) => studentRecord(db, db.students.get(studentId), first)),
  ),
  '/xqdb/student/addUserUseStudent': parent<{ studentId: string }>(({ studentId }, call) =>
    useStudent(studentId, call),
  ),
  '/xqdb/xqUserStudent/xqUserHasStudentInCache': parent((_, call) => {
    const student = currentStudent(call);
    return student ? { student: studentRecord(call.db, student) } : {};
  }),
  '/xqdb/class/currentStudentClasses': parent((_, call) => {
    const student = currentStudent(call);
    return student ? classesOf(call.db, student.id).map(({ id, name, type }) => ({ id, name, type })) : [];
  }),
  '/xqdb/student/queryStudentGrades': parent<{ id: string }>(({ id }, call) =>
    pick(
      grades,
      classesOf(call.db, ownChild(call, id).id).map(({ gradeId }) => gradeId),
    ),
  ),

  '/xqdb/student/xqUserAddStudent': parent(needing(['name'], addChild)),
  '/xqdb/xqUserStudent/xqUserDeleteStudent': parent(removeChild),
  '/xqdb/student/updateStudent': signedIn(updateStudent),
  '/xqdb/student/changeStudentEmail': parent<{ id: string; email: string; code: string }>(
    ({ id, email, code }, call) => {
      const student = ownChild(call, id);
      call.school.codes.prove('parent email', email, code);
      student.email = email;
    },
  ),

  '/relevanceOtherStudentSmsCode': parent<{ mobile: string; ptvDomain?: { id?: string } }>(
    ({ mobile, ptvDomain }, { school }) => {
      if (!regMobile.test(mobile)) throw new Refusal('请输入正确的手机号');
      school.captchas.check(school.codes, mobile, ptvDomain?.id);
      school.codes.send('relevance', mobile);
    },
  ),
  '/xqdb/student/queryStudentsByMobile': parent<{ mobile: string; code: string }>(({ mobile, code }, call) => {
    call.school.codes.prove('relevance', mobile, code);
    const found = childrenOf(call, accountOf(call.db, 'parent', mobile)?.id ?? '');
    for (const { id } of found) call.session.foundStudentIds.add(id);
    return found.map((student) => studentRecord(call.db, student));
  }),
  '/xqdb/xqUserStudent/xqUserReferenceStudent': parent(associate),

  '/xqdb/student/queryOrganStudents': administrator(findStudents),

  '/xqdb/classStudent/studentNumExistsInClass': parent(checkNumber),
  '/xqdb/classStudent/xqUserAddStudentToClass': parent(joinClass),
};

export const studentSocket: Record<string, SocketMethod> = {
  serverchangeStudentId: (frame, caller) => useStudent(new URLSearchParams(frame).get('studentId') ?? '', caller),
};

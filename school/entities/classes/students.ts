/*
 * Serves the children of a family, and lets teachers change and administrators find them. The
 * session keeps the child in use, which `useStudent` sets over REST or the websocket and
 * `currentStudent` reads. Linking a child that exists already takes three calls in this order: one
 * sends a code to a carer's mobile, the next proves the code and notes the children found in the
 * session's `foundStudentIds`, and `associate` then accepts none but those noted.
 */
import { regMobile } from '@/config/constants';
import type { Caller, SignedInCall } from '../../calls/call';
import { grades, pick } from '../../catalogues/lookups';
import { forbidden, Refusal } from '../../plain/refusal';
import type { Student } from '../../records/people';
import { addChild, carersOf, childrenOf, entrust } from '../../rules/account/families';
import { releaseChild } from '../../rules/account/leaving';
import { accountOf, join } from '../../rules/account/people';
import { classesOf, needFreeNumber, seatOf } from '../../rules/classes/seats';
import { childReply, studentReply } from '../../rules/classes/studentReply';
import { administers, openClass, ownChild } from '../../rules/rights';
import { administrator, needing, parent, signedIn, type Endpoints, type SocketMethod } from '../endpoint';

/** Children that one account may care for. */
const mostChildren = 8;

/**
 * The right to the child is checked before the assignment, so a refusal leaves the former choice
 * in use.
 */
function useStudent(studentId: string, call: Caller) {
  call.session.studentId = ownChild(call, studentId).id;
}

/**
 * Undefined until a child is chosen, and again once that child has left the caller's care, as
 * `callerOf` then clears the id. The handlers below answer this with {} or [].
 */
const currentStudent = ({ db, session }: SignedInCall) => db.students.find(session.studentId);

function associate({ studentId }: { studentId: string }, call: SignedInCall) {
  const { db, account, session } = call;
  // The ids noted in this session are the proof that the caller could read the code sent to a
  // carer's mobile; an id known from elsewhere is refused.
  if (!session.foundStudentIds.has(studentId)) throw forbidden('请先通过手机号验证要关联的学生');
  const student = db.students.get(studentId);
  const own = childrenOf(call.db, account.id);
  if (own.length >= mostChildren) throw new Refusal(`最多只能添加${mostChildren}名学生`, 223009);
  // The child itself is left out of the comparison, so that linking it again doesn't make it its
  // own namesake.
  if (own.some(({ id, name }) => id !== studentId && name === student.name))
    throw new Refusal(`您已有同名学生${student.name}`, 230003);
  entrust(db, account.id, studentId);
  // The caller also becomes a member of the child's school, as when a family joins a class by its
  // code.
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
  // The seat decides in which role the caller acts. If the child sits in the class named, the
  // right to that class counts; otherwise the caller has to care for the child, and class and
  // number are ignored.
  const seat = seatOf(db, classId, id);
  const organClass = seat && openClass(call, classId);
  if (!seat) ownChild(call, id);
  const student = db.students.get(id);
  // A missing name keeps the old one, while one of blanks only is trimmed to '' and refused: `??`
  // replaces null and undefined, not an empty text.
  const newName = name?.trim() ?? student.name;
  if (!newName) throw new Refusal('请输入姓名');
  // A study group may have children of other schools, whose teachers and families know them by that name.
  if (organClass && organClass.organId !== student.organId && newName !== student.name)
    throw new Refusal('该学生不是本校学生，姓名只能由其学校老师或家长修改');
  // Two may share a number, as a family can join with a taken one: keeping it is no change.
  if (seat && studentNum && Number(studentNum) !== Number(seat.studentNum))
    needFreeNumber(db, seat.classId, studentNum);
  // Nothing is written above this line, so a refused name or number leaves the whole record
  // unchanged.
  student.name = newName;
  student.sex = sex ?? student.sex;
  // Numbers are compared by value but stored as typed: '07' in place of '7' needs no free number,
  // yet the seat then shows '07'.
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
  // The number must match in full, whereas part of a name is enough in the filter below.
  const cares = ({ id }: Student) => carersOf(db, id).some((carer) => carer.mobile === mobile);
  // Without `organId` the right is tested for each child's own school. A child may also sit in
  // classes of other schools, which are left out unless the caller administers those too.
  return db.students
    .where((student) => (organId ? student.organId === organId : administers(call, student.organId)))
    .filter((student) => student.name.includes(nameLike) && (!mobile || cares(student)))
    .map(({ id, name }) => ({
      id,
      name,
      organClasses: classesOf(db, id)
        .filter((organClass) => administers(call, organClass.organId))
        .map((organClass) => ({ id: organClass.id, name: organClass.name })),
    }));
}

export const students: Endpoints = {
  '/xqdb/student/currentXqUserStudents': parent((_, call) =>
    call.db.guardians
      .where(({ userId }) => userId === call.account.id)
      .map(({ studentId, first }) => childReply(call, call.db.students.get(studentId), first)),
  ),
  '/xqdb/student/addUserUseStudent': parent<{ studentId: string }>(({ studentId }, call) =>
    useStudent(studentId, call),
  ),
  '/xqdb/xqUserStudent/xqUserHasStudentInCache': parent((_, call) => {
    const student = currentStudent(call);
    return student ? { student: childReply(call, student) } : {};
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

  '/xqdb/student/xqUserAddStudent': parent<Pick<Student, 'name' | 'sex'>>(
    needing(['name'], (child, call) => childReply(call, addChild(call, child))),
  ),
  '/xqdb/xqUserStudent/xqUserDeleteStudent': parent<{ studentId: string }>(({ studentId }, call) =>
    releaseChild(call.school, call.account.id, ownChild(call, studentId)),
  ),
  '/xqdb/student/updateStudent': signedIn(updateStudent),
  '/xqdb/student/changeStudentEmail': parent<{ id: string; email: string; code: string }>(
    ({ id, email, code }, call) => {
      const student = ownChild(call, id);
      // The code is proved for the very address that is stored next, so an unproved one never
      // reaches the record.
      call.school.codes.prove('parent email', email, code, call.session);
      student.email = email;
    },
  ),

  '/relevanceOtherStudentSmsCode': parent<{ mobile: string; ptvDomain?: { id?: string } }>(
    ({ mobile, ptvDomain }, { school }) => {
      if (!regMobile.test(mobile)) throw new Refusal('请输入正确的手机号');
      // Comes before the sending, so that a failed captcha costs no message.
      school.captchas.check(school.codes, mobile, ptvDomain?.id);
      school.codes.send('relevance', mobile);
    },
  ),
  '/xqdb/student/queryStudentsByMobile': parent<{ mobile: string; code: string }>(({ mobile, code }, call) => {
    // Has to come first: the lines below reveal the children behind a number and open them to
    // `associate`.
    call.school.codes.prove('relevance', mobile, code, call.session);
    const found = childrenOf(call.db, accountOf(call.db, 'parent', mobile)?.id ?? '');
    // The ids add up during a session, so children found by an earlier number can still be linked
    // after a second search.
    for (const { id } of found) call.session.foundStudentIds.add(id);
    return found.map((student) => studentReply(call, student));
  }),
  '/xqdb/xqUserStudent/xqUserReferenceStudent': parent(associate),

  '/xqdb/student/queryOrganStudents': administrator(findStudents),
};

export const studentSocket: Record<string, SocketMethod> = {
  // Frame fields needn't be texts, while the ids of children are compared as such.
  serverchangeStudentId: ({ studentId }, caller) => useStudent(String(studentId), caller),
};

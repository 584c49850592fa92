/*
 * Shows the students of a class to its teachers, with pens and reports, and lets them add and
 * remove students. A student sits in a class through a seat, a record in classStudents that
 * carries the student number; the person is a separate record and may outlive the seat. Adding
 * runs from addStudent through makeOnce to enter, which enrols the student, links a parent if a
 * number was given and adds the seat. The reply holds a first password that is computed from the
 * student's id.
 */
import { createHmac, randomBytes } from 'node:crypto';
import { regMobile } from '@/config/constants';
import type { SignedInCall } from '../../calls/call';
import { Refusal } from '../../plain/refusal';
import type { ClassStudent } from '../../records/classes';
import type { Student } from '../../records/people';
import { entrust } from '../../rules/account/families';
import { hashPassword } from '../../rules/account/passwords';
import { accountOf, enrol, join, makeAccount } from '../../rules/account/people';
import { coursesOf, subjectNameOf } from '../../rules/classes/courses';
import { numberTaken, seatOf, seatOfNumber, seatsIn, unseat } from '../../rules/classes/seats';
import { rollOf } from '../../rules/classes/studentReply';
import { makeOnce } from '../../rules/makeOnce';
import { pensOf } from '../../rules/pens/penHolders';
import { readAgain } from '../../rules/readAgain';
import { briefOf, weeklyRecordOf, wrongAnswersIn } from '../../rules/reports/brief';
import { openClass } from '../../rules/rights';
import { classOnBoard } from '../../rules/works/access';
import { needing, teacher, type Endpoints } from '../endpoint';

function studentsOfClass({ classId }: { classId: string }, call: SignedInCall) {
  const { db, account } = call;
  openClass(call, classId);
  // Only the first course that the caller teaches in this class is named; without one the reply
  // has no course.
  const [course] = coursesOf(db, account.id, classId);
  // Prepared once for the class; the function it returns is then asked for each student.
  const wrongAnswersOf = wrongAnswersIn(call, classId);
  const dateList = rollOf(db, classId).map((student) => {
    const { sex, username } = db.students.get(student.id);
    // With several pens the first one is shown, and having none is what makes bind false.
    const [pen] = pensOf(db, student.id);
    return {
      ...student,
      classId,
      sex,
      username,
      bind: pen !== undefined,
      smartPen: pen && { mac: pen.mac },
      ...briefOf(wrongAnswersOf(student.id)),
    };
  });
  return { dateList, course: course && { id: course.id, subjectName: subjectNameOf(course) } };
}

/** In each of the classes first the caller, as a row of user type 2, then the students. */
function classMembers({ classIds }: { classIds: string[] }, call: SignedInCall) {
  const { db, account, school } = call;
  return classIds.flatMap((id) => {
    const { id: classId, gradeId } = classOnBoard(call, id);
    // The caller has no seat, so the row gets an id joined from class and account, different in
    // each class.
    const own = { id: `${id}${account.id}`, classId, gradeId, studentId: account.id, studentName: account.name };
    const students = seatsIn(db, id).map((seat) => ({
      ...seat,
      gradeId,
      userType: 4,
      studentName: db.students.get(seat.studentId).name,
    }));
    return [{ ...own, studentNum: school.isAnother ? undefined : '00', userType: 2 }, ...students];
  });
}

/** Letters and digits that nobody takes for each other when copied from paper. */
const passwordCharacters = 'abcdefghjkmnpqrstuvwxyz23456789';

/**
 * Keys the digest below, so that a student's id alone does not give the password.
 */
const secret = randomBytes(32);

/** Always the same for a student: it is stored nowhere, and the reply that hands it over may be lost. */
function firstPasswordOf(studentId: string): string {
  // The first of seven bytes gives two digits from 10 to 99, the other six one character each out
  // of 31. Bytes 95, 0, 31, 33, 1, 2, 3 give 'aacbcd15': 95 % 90 is 5, and 33 % 31 is 2, the
  // letter c.
  const [number = 0, ...letters] = createHmac('sha256', secret).update(studentId).digest().subarray(0, 7);
  return `${letters.map((byte) => passwordCharacters[byte % passwordCharacters.length]).join('')}${10 + (number % 90)}`;
}

const accountFor = ({ id, username }: Student) => ({ username, password: firstPasswordOf(id) });

interface NewStudent {
  classId: string;
  name: string;
  studentNum: string;
  /** Of a parent, who then finds the child in their account. */
  mobile?: string;
}

/**
 * Does no checking of its own: addStudent has to check the class, the name and the number first.
 */
function enter({ classId, name, studentNum, mobile }: NewStudent, { db }: SignedInCall): ClassStudent {
  const { organId } = db.classes.get(classId);
  // Drawn before the enrolment because the password depends on it, and enrol is given the hash.
  const id = db.newId();
  const student = enrol(db, db.organs.get(organId), { id, name: name.trim() }, hashPassword(firstPasswordOf(id)));
  if (mobile) {
    // A parent already known by this number is reused, so brothers and sisters end up with one
    // carer.
    const carer =
      accountOf(db, 'parent', mobile) ?? makeAccount(db, { realm: 'parent', name: `${student.name}家长`, mobile });
    join(db, carer.id, organId);
    entrust(db, carer.id, student.id);
  }
  return db.classStudents.add({ id: db.newId(), classId, studentId: student.id, studentNum });
}

function addStudent(request: NewStudent, call: SignedInCall) {
  const { db } = call;
  const { classId, name, studentNum, mobile } = request;
  openClass(call, classId);
  if (!name.trim()) throw new Refusal('请输入真实姓名');
  // An empty number counts as none, here as in enter.
  if (mobile && !regMobile.test(mobile)) throw new Refusal('请输入正确的手机号');
  // The seat that already has this student number is handed over as the twin, since a number may
  // be taken once in a class.
  const { studentId } = makeOnce(call, request, {
    twin: seatOfNumber(db, classId, studentNum),
    refusal: numberTaken(studentNum),
    make: () => enter(request, call),
  });
  // Worked out from the student's id, so the password is the same whether the seat is new or was
  // there before.
  return accountFor(db.students.get(studentId));
}

/** The students of a class, as its teachers see and change them. */
export const classStudents: Endpoints = {
  '/qbms/qbRest/queryOneManagerClassStudents': teacher(studentsOfClass),
  '/qbms/qbRest/queryOneManagerClassStudentV2s': teacher(studentsOfClass),
  '/qbms/qbRest/queryStudentWeeksReport': teacher<{ classId: string; userOrStudentId: string }>(
    ({ classId, userOrStudentId }, call) => {
      openClass(call, classId);
      // The class being open to the caller is not enough: a student without a seat in it gives
      // null, not a report.
      return seatOf(call.db, classId, userOrStudentId)
        ? weeklyRecordOf(wrongAnswersIn(call, classId)(userOrStudentId))
        : null;
    },
  ),
  '/xqdb/classStudent/queryClassStudentsWithTeacher': teacher(needing(['classIds'], classMembers)),
  '/xqdb/student/addStudent2Class': teacher(needing(['name'], addStudent)),
  '/xqdb/student/removeStudentFromClass': teacher<{ classId: string; studentIds: string[] }>(
    needing(['studentIds'], ({ classId, studentIds }, call) => {
      openClass(call, classId);
      // Ids without a seat here are skipped. The list is fixed before the removal, because
      // afterwards seatOf would no longer find these students for readAgain.
      const seated = studentIds.filter((studentId) => seatOf(call.db, classId, studentId));
      for (const studentId of seated) unseat(call.db, classId, studentId);
      readAgain(call.school, seated, 'publishing');
    }),
  ),
};

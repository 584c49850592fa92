import { regMobile } from '@/config/constants';
import type { SignedInCall } from '../../calls/call';
import { forbidden, Refusal } from '../../plain/refusal';
import { addChild, carersOf, childrenOf } from '../../rules/account/families';
import { join } from '../../rules/account/people';
import { classesOf, needDigits, seatOf, seatOfNumber, seatsIn } from '../../rules/classes/seats';
import { readAgain } from '../../rules/readAgain';
import { ownChild } from '../../rules/rights';
import { needing, parent, type Endpoints } from '../endpoint';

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

/** The family has put this new child there before: only the reply was lost. */
function hasJoined({ classId, studentId, studentName, studentNum }: JoinRequest, { db, account }: SignedInCall) {
  const own = childrenOf(db, account.id).filter(({ name }) => !studentId && name === studentName.trim());
  return own.some(({ id }) => Number(seatOf(db, classId, id)?.studentNum) === Number(studentNum));
}

function checkNumber(request: JoinRequest, call: SignedInCall) {
  const { id } = invitingClass(request, call);
  if (hasJoined(request, call)) return;
  if (seatOfNumber(call.db, id, request.studentNum))
    throw new Refusal(`学号${request.studentNum}已存在，是否继续加入？`, 230001);
}

function joinClass(request: JoinRequest, call: SignedInCall) {
  const { db, school, account } = call;
  const organClass = invitingClass(request, call);
  needDigits(request.studentNum);
  if (hasJoined(request, call)) return;
  const seats = seatsIn(db, organClass.id);
  const name = request.studentName.trim();
  if (seats.some(({ studentId }) => studentId === request.studentId)) throw new Refusal('该学生已在班级中');
  const namesake = seats.find(({ studentId }) => db.students.get(studentId).name === name);
  if (!request.studentId && namesake) {
    // A child whom only the teacher has entered is found by no number: it has an account of its own.
    if (!carersOf(db, namesake.studentId).some(({ mobile }) => regMobile.test(mobile)))
      throw new Refusal(`班级中已有学生${name}，请用老师提供的账号登录`);
    throw new Refusal(`班级中已有学生${name}，请通过手机号关联`, 230003);
  }
  const studentId = request.studentId ? ownChild(call, request.studentId).id : addChild(call, { name, sex: 1 }).id;
  // A study group takes no child from the school that it goes to.
  const hasNoSchool = classesOf(db, studentId).every(({ type }) => type === 0);
  if (organClass.type === 1 || hasNoSchool) db.students.get(studentId).organId = organClass.organId;
  join(db, account.id, organClass.organId);
  db.classStudents.add({ id: db.newId(), classId: organClass.id, studentId, studentNum: request.studentNum });
  readAgain(school, [studentId], 'publishing');
}

/** A family puts a child into the class whose code it has scanned. */
export const joining: Endpoints = {
  '/xqdb/classStudent/studentNumExistsInClass': parent(needing(['studentName'], checkNumber)),
  '/xqdb/classStudent/xqUserAddStudentToClass': parent(needing(['studentName'], joinClass)),
};

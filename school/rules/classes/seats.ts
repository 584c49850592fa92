import { Refusal } from '../../plain/refusal';
import type { ClassStudent, OrganClass } from '../../records/classes';
import type { Database } from '../../records/database';

/** A class's seats by student number. */
export const seatsIn = (db: Database, classId: string | null | undefined) =>
  db.classStudents
    .where((seat) => seat.classId === classId)
    .sort((a, b) => Number(a.studentNum) - Number(b.studentNum));

export const seatOf = (db: Database, classId: string | null | undefined, studentId: string | undefined) =>
  db.classStudents.first((seat) => seat.classId === classId && seat.studentId === studentId);

/** A student's classes, those of the school before study groups. */
export const classesOf = (db: Database, studentId: string): OrganClass[] =>
  db.classStudents
    .where((seat) => seat.studentId === studentId)
    .map(({ classId }) => db.classes.get(classId))
    .sort((a, b) => b.type - a.type);

export function needDigits(studentNum: string) {
  if (!/^\d+$/.test(studentNum)) throw new Refusal('学号只能是数字');
}

/** Who has the number in the class; "07" and "7" are the same. */
export function seatOfNumber(db: Database, classId: string, studentNum: string): ClassStudent | undefined {
  needDigits(studentNum);
  return db.classStudents.first((seat) => seat.classId === classId && Number(seat.studentNum) === Number(studentNum));
}

export const numberTaken = (studentNum: string) => `学号${studentNum}已存在`;

export function needFreeNumber(db: Database, classId: string, studentNum: string) {
  if (seatOfNumber(db, classId, studentNum)) throw new Refusal(numberTaken(studentNum));
}

/** He leaves the class's shared screens too, where it would go on seeing what he writes. */
export function unseat(db: Database, classId: string, studentId: string) {
  db.classStudents.remove(seatOf(db, classId, studentId));
  for (const screen of db.screens.where((each) => each.classId === classId))
    screen.screenStrokeDomains = screen.screenStrokeDomains.filter(({ id }) => id !== studentId);
}

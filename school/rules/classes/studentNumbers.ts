/*
 * Finds a seat by its student number and refuses a number that is taken. `needFreeNumber` goes
 * through `seatOfNumber`, so it refuses non-digits too.
 */
import type { ClassStudent } from '../../records/classes';
import type { Database } from '../../records/database';
import { Refusal } from '../../server/refusal';

/** Who has the number in the class; "07" and "7" are the same. */
export function seatOfNumber(db: Database, classId: string, studentNum: string): ClassStudent | undefined {
  // Without this check an empty number would become 0 and match a seat numbered "0".
  if (!/^\d+$/.test(studentNum)) throw new Refusal('学号只能是数字');
  return db.classStudents.first((seat) => seat.classId === classId && Number(seat.studentNum) === Number(studentNum));
}

export function needFreeNumber(db: Database, classId: string, studentNum: string) {
  if (seatOfNumber(db, classId, studentNum)) throw new Refusal(`学号${studentNum}已存在`);
}

import type { ClassStudent } from '../../records/classes';
import type { Database } from '../../records/database';
import { seatReply } from '../classes/studentReply';
import type { StudentState } from './studentState';

/** A student of a class with his state on a work, for teachers only. */
export function stateReply(db: Database, seat: ClassStudent, { commitStatus, checkStatus }: StudentState) {
  const { studentId, classId } = seat;
  const student = seatReply(db, seat);
  return {
    ...student,
    studentId,
    studentName: student.name,
    classId,
    className: db.classes.get(classId).name,
    commitStatus,
    checkStatus,
  };
}

import type { Call } from '../../calls/call';
import { gradeOf } from '../../catalogues/lookups';
import type { ClassStudent } from '../../records/classes';
import type { Database } from '../../records/database';
import type { Student } from '../../records/people';
import { organDomain } from '../account/organDomain';
import { addressOf } from '../uploads';
import { classesOf, seatsIn } from './seats';

type Asked = Pick<Call, 'db' | 'origin'>;

export function studentReply(call: Asked, student: Student) {
  const { db } = call;
  const { id, name, sex, portrait, organId } = student;
  const classes = classesOf(db, id).map((entry) => ({
    id: entry.id,
    name: entry.name,
    type: entry.type,
    gradeId: entry.gradeId,
    grade: gradeOf(entry.gradeId),
    headTeacher: db.accounts.find(entry.headTeacherId) && { name: db.accounts.get(entry.headTeacherId).name },
  }));
  const organClass = classes[0];
  return {
    id,
    name,
    sex,
    headPortraitUrl: addressOf(call, portrait),
    organDomain: organDomain(db.organs.get(organId)),
    organClass,
    organClasses: classes,
    classes,
  };
}

/** A child, for those who care for it. */
export function childReply(call: Asked, student: Student, first?: boolean) {
  const reply = studentReply(call, student);
  // They keep a child from joining another class; a study group doesn't.
  const classes = reply.classes.filter(({ type }) => type === 1);
  return { ...reply, classes, email: student.email, first: first || undefined };
}

/** How every list of a class names a student. */
export const seatReply = (db: Database, { studentId: id, studentNum }: ClassStudent) => ({
  id,
  name: db.students.get(id).name,
  studentNum,
});

/** The students of a class by their numbers. */
export const rollOf = (db: Database, classId: string) => seatsIn(db, classId).map((seat) => seatReply(db, seat));

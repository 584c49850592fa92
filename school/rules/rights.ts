import type { Caller } from '../calls/call';
import { forbidden } from '../plain/refusal';
import type { OrganClass } from '../records/classes';
import type { Database } from '../records/database';
import { classesOf } from './classes/seats';

export interface Person {
  db: Database;
  account: { id: string };
}

export const membershipOf = ({ db, account }: Person, organId: string | undefined) =>
  db.memberships.first((membership) => membership.userId === account.id && membership.organId === organId);

export const administers = (caller: Person, organId: string | undefined) =>
  membershipOf(caller, organId)?.isAdmin === true;

export function needAdministrator(caller: Person, organId: string | undefined) {
  if (!administers(caller, organId)) throw forbidden();
}

/** Whose a class is: who made it, heads it, chose it at registration, or teaches there. */
const teachersOf = (db: Database, { id, creatorId, headTeacherId, chosenBy }: OrganClass) => [
  creatorId,
  headTeacherId,
  ...chosenBy,
  ...db.courseTeachers.where(({ classId }) => classId === id).map(({ teacherId }) => teacherId),
];

export const teachesClass = ({ db, account }: Person, organClass: OrganClass) =>
  teachersOf(db, organClass).includes(account.id);

/** Those who teach one of the student's classes. */
export const teacherIdsOf = (db: Database, studentId: string) =>
  classesOf(db, studentId).flatMap((organClass) => {
    const teachers = teachersOf(db, organClass);
    return db.memberships
      .where(({ organId, userId }) => organId === organClass.organId && teachers.includes(userId))
      .map(({ userId }) => userId);
  });

export const isClassOpenTo = (call: Caller, organClass: OrganClass) =>
  call.session.realm === 'teacher' &&
  membershipOf(call, organClass.organId) !== undefined &&
  (teachesClass(call, organClass) || administers(call, organClass.organId));

/** The class of that id when the caller may see and change it. */
export function openClass(call: Caller, classId: string | undefined): OrganClass {
  const organClass = call.db.classes.get(classId);
  if (!isClassOpenTo(call, organClass)) throw forbidden();
  return organClass;
}

export const isStudentOpenTo = (call: Caller, studentId: string) =>
  classesOf(call.db, studentId).some((organClass) => isClassOpenTo(call, organClass));

export const caresFor = ({ db, account }: Person, studentId: string | undefined) =>
  db.guardians.first((entry) => entry.userId === account.id && entry.studentId === studentId) !== undefined;

/** The child of that id when the caller cares for it. */
export function ownChild(caller: Person, studentId: string | undefined) {
  if (!caresFor(caller, studentId)) throw forbidden();
  return caller.db.students.get(studentId);
}

/** Her own classes in the school in use. */
export const managedClasses = (call: Caller) =>
  call.db.classes.where((entry) => entry.organId === call.session.organId && teachesClass(call, entry));

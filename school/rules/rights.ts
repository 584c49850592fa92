import type { OrganClass } from '../records/classes';
import type { Database } from '../records/database';
import type { Caller } from '../server/endpoint';
import { forbidden } from '../server/refusal';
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

/** Whether a class is among a teacher's own: made, headed, chosen at registration, or taught. */
export const teachesClass = ({ db, account }: Person, { id, creatorId, headTeacherId, chosenBy }: OrganClass) =>
  creatorId === account.id ||
  headTeacherId === account.id ||
  chosenBy.includes(account.id) ||
  db.courseTeachers.first((entry) => entry.classId === id && entry.teacherId === account.id) !== undefined;

/** Those who teach one of the student's classes. */
export const teacherIdsOf = (db: Database, studentId: string) =>
  classesOf(db, studentId).flatMap((organClass) =>
    db.memberships
      .where(({ organId }) => organId === organClass.organId)
      .filter(({ userId }) => teachesClass({ db, account: { id: userId } }, organClass))
      .map(({ userId }) => userId),
  );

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

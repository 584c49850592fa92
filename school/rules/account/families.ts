import { settings } from '@/config/build';
import type { Caller } from '../../calls/call';
import { Refusal } from '../../plain/refusal';
import type { Database } from '../../records/database';
import type { Account, Student } from '../../records/people';

export const childrenOf = (db: Database, userId: string): Student[] =>
  db.guardians.where((entry) => entry.userId === userId).map(({ studentId }) => db.students.get(studentId));

/** The accounts that care for a student, his own among them. */
export const carersOf = (db: Database, studentId: string): Account[] =>
  db.guardians.where((entry) => entry.studentId === studentId).map(({ userId }) => db.accounts.get(userId));

/** The accounts whose apps speak for a person: a teacher's own, or those that care for a student. */
export const accountIdsOf = (db: Database, personId: string) =>
  db.students.find(personId) ? carersOf(db, personId).map(({ id }) => id) : [personId];

/** Puts a child into an account's care. */
export function entrust(db: Database, userId: string, studentId: string, first?: boolean) {
  const isKnown = db.guardians.first((entry) => entry.userId === userId && entry.studentId === studentId);
  if (!isKnown) db.guardians.add({ id: db.newId(), userId, studentId, first });
}

/** A child that a family has entered by itself. */
export function addChild({ db, account, session }: Caller, { name, sex }: Pick<Student, 'name' | 'sex'>): Student {
  if (!name.trim()) throw new Refusal('请输入真实姓名');
  const organId = session.organId ?? settings.defaultOrganId;
  const student = db.students.add({ id: db.newId(), name: name.trim(), sex, organId });
  entrust(db, account.id, student.id);
  return student;
}

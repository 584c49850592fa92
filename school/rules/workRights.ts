import type { Work } from '../records/works';
import type { Caller } from '../server/endpoint';
import { administers, isClassOpenTo } from './rights';
import { classesOf } from './views';

/** A work is open to its maker, the school's administrators, and the teachers and families of the classes that have it. */
export function isWorkOpenTo(caller: Caller, { ownerId, organId, publications }: Work): boolean {
  const { db, account, session } = caller;
  const classIds = publications.map(({ classId }) => classId);
  if (session.realm === 'parent')
    return !!session.studentId && classesOf(db, session.studentId).some(({ id }) => classIds.includes(id));
  return (
    ownerId === account.id ||
    administers(caller, organId) ||
    db.classes.where(({ id }) => classIds.includes(id)).some((organClass) => isClassOpenTo(caller, organClass))
  );
}

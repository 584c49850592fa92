import { settings } from '@/config/build';
import type { Caller } from '../../calls/call';
import type { Realm } from '../../plain/realm';
import { forbidden } from '../../plain/refusal';
import type { Database } from '../../records/database';
import type { Account, Membership, Organ, Student } from '../../records/people';
import { membershipOf } from '../rights';
import { entrust } from './families';

type NewAccount = Pick<Account, 'realm' | 'name'> & Partial<Account>;

/** Numbers beginning with "9" stand for accounts that have none yet. */
const placeholderNumber = (id: string) => `9${id.slice(-10)}`;

export function makeAccount(db: Database, given: NewAccount): Account {
  const id = given.id ?? db.newId();
  return db.accounts.add({ sex: 0, ...given, id, mobile: given.mobile || placeholderNumber(id) });
}

export const accountOf = (db: Database, realm: Realm, mobile: string) =>
  db.accounts.first((account) => account.realm === realm && account.mobile === mobile && !account.closed);

export const isPublicSchool = (organId: string) =>
  [settings.defaultOrganId, settings.defaultOrganId2].includes(organId);

/** Makes the account a member of the school, unless it is one. */
export function join(db: Database, userId: string, organId: string, given: Partial<Membership> = {}): Membership {
  const known = db.memberships.first((entry) => entry.userId === userId && entry.organId === organId);
  if (known) return known;
  return db.memberships.add({
    id: db.newId(),
    userId,
    organId,
    isAdmin: false,
    status: 0,
    roleIds: [],
    subjectIds: [],
    gradeIds: [],
    editionIds: [],
    ...given,
  });
}

/** The session goes on in that school. */
export function useOrgan(caller: Caller, organId: string) {
  const membership = membershipOf(caller, organId);
  if (!membership) throw forbidden('您不属于该学校');
  membership.isUsed = true;
  caller.session.organId = organId;
}

/** A student whom the school gives an account of its own, under a login name that is free. */
export function enrol(
  db: Database,
  organ: Organ,
  given: Pick<Student, 'name'> & Partial<Student>,
  password: string | undefined,
): Student {
  const id = given.id ?? db.newId();
  const username = `${organ.studentPrefix}${String(++organ.enrolled).padStart(5, '0')}`;
  const student = db.students.add({ sex: 0, ...given, id, organId: organ.id, username });
  const account = makeAccount(db, { realm: 'parent', name: student.name, sex: student.sex, username, password });
  join(db, account.id, organ.id);
  entrust(db, account.id, id, true);
  return student;
}

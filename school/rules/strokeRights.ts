import type { Caller } from '../server/endpoint';
import { forbidden } from '../server/refusal';
import { administers, caresFor, isClassOpenTo } from './rights';
import { classesOf } from './views';

/** What a caller can be to the teacher or student whose writing it is. */
const relations = {
  self: ({ session, account }: Caller, ownerId: string) => session.realm === 'teacher' && account.id === ownerId,
  family: (caller: Caller, ownerId: string) => caller.session.realm === 'parent' && caresFor(caller, ownerId),
  /** Of a student: whoever teaches one of the classes, or administers its school. */
  teacher: (caller: Caller, ownerId: string) =>
    !!caller.db.students.find(ownerId) &&
    classesOf(caller.db, ownerId).some((organClass) => isClassOpenTo(caller, organClass)),
  /** Of a teacher: an administrator of one of her schools. */
  superior: (caller: Caller, ownerId: string) =>
    caller.db.memberships.where(({ userId }) => userId === ownerId).some(({ organId }) => administers(caller, organId)),
};

const holders = {
  read: ['self', 'family', 'teacher', 'superior'],
  add: ['self', 'family', 'teacher'],
  clear: ['self', 'family', 'teacher'],
} satisfies Record<string, (keyof typeof relations)[]>;

type StrokeRight = keyof typeof holders;

export const hasStrokeRight = (caller: Caller, right: StrokeRight, ownerId: string) =>
  holders[right].some((relation) => relations[relation](caller, ownerId));

export function needStrokeRight(caller: Caller, right: StrokeRight, ownerId: string) {
  if (!hasStrokeRight(caller, right, ownerId)) throw forbidden();
}

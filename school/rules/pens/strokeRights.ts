import type { Caller } from '../../calls/call';
import { forbidden } from '../../plain/refusal';
import { administers, caresFor, isStudentOpenTo } from '../rights';
import { hasPublishedTo } from '../works/access';
import { isFromOtherSchool } from '../works/audience';

/** What a caller can be to the teacher or student whose writing it is. */
const relations = {
  self: ({ session, account }: Caller, ownerId: string) => session.realm === 'teacher' && account.id === ownerId,
  family: (caller: Caller, ownerId: string) => caller.session.realm === 'parent' && caresFor(caller, ownerId),
  /** Of a student: whoever teaches one of the classes, or administers its school. His pen may bring any page. */
  collector: isStudentOpenTo,
  /** The same, but for what he writes for another school. */
  teacher: (caller: Caller, ownerId: string, workIds: string[]) =>
    isStudentOpenTo(caller, ownerId) && !workIds.some((id) => isFromOtherSchool(caller, id, ownerId)),
  /** Of a student: whoever gave him the works whose pages it is about, even to a class that is not hers. */
  publisher: (caller: Caller, ownerId: string, workIds: string[]) =>
    workIds.length > 0 && workIds.every((workId) => hasPublishedTo(caller, workId, ownerId)),
  /** Of a teacher: an administrator of one of the schools that she has used herself. */
  superior: (caller: Caller, ownerId: string) =>
    caller.db.memberships
      .where(({ userId, isUsed }) => userId === ownerId && isUsed === true)
      .some(({ organId }) => administers(caller, organId)),
};

const holders = {
  read: ['self', 'family', 'teacher', 'publisher', 'superior'],
  /** What was cleared and kept. */
  history: ['self', 'family'],
  add: ['self', 'family', 'collector', 'publisher'],
  clear: ['self', 'family', 'teacher', 'publisher'],
} satisfies Record<string, (keyof typeof relations)[]>;

type StrokeRight = keyof typeof holders;

/** `workIds`: the work of each page that it is about, "" for a page of none. */
export const hasStrokeRight = (caller: Caller, right: StrokeRight, ownerId: string, workIds: string[] = []) =>
  holders[right].some((relation) => relations[relation](caller, ownerId, workIds));

export function needStrokeRight(caller: Caller, right: StrokeRight, ownerId: string, workIds: string[] = []) {
  if (!hasStrokeRight(caller, right, ownerId, workIds)) throw forbidden();
}

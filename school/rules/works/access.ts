import type { Caller } from '../../calls/call';
import { forbidden, Refusal } from '../../plain/refusal';
import type { Publication, Work } from '../../records/works';
import { isFamily, ownerIdOf } from '../caller';
import { administers, isClassOpenTo, membershipOf, openClass } from '../rights';
import { reaching } from './audience';
import { workMeant, type WorkKeys } from './whichWork';

export const owns = (call: Caller, work: Work) =>
  work.ownerId === ownerIdOf(call) && (isFamily(call) || work.organId === call.session.organId);

export function ownWork(call: Caller, keys: WorkKeys): Work {
  const work = workMeant(call.db, keys);
  if (!owns(call, work)) throw forbidden();
  return work;
}

export const isPublisher = ({ db, account, session }: Caller, { teacherId, classId }: Publication) =>
  teacherId === account.id && db.classes.find(classId)?.organId === session.organId;

/** What the caller's cards count: a teacher's own publications, a family's one; of one class where one is asked for. */
export function ownPublications(call: Caller, work: Work, classId?: string | null): Publication[] {
  const all = call.db.publications.of(work.id);
  if (isFamily(call)) return reaching(call.db, ownerIdOf(call), all).slice(0, 1);
  return all.filter((entry) => isPublisher(call, entry) && (!classId || entry.classId === classId));
}

/** Whose results a teacher may read: of her own publications, and of anybody's to a class that is open to her. */
export const isPublicationOpenTo = (call: Caller, publication: Publication) =>
  isPublisher(call, publication) || isClassOpenTo(call, call.db.classes.get(publication.classId));

export const openPublications = (call: Caller, work: Work) =>
  call.db.publications.of(work.id).filter((entry) => isPublicationOpenTo(call, entry));

/** What was given to classes of the caller's schools: a student may learn at another school, too. */
export function workIdsOfOwnSchools(call: Caller) {
  const { classes, publications } = call.db;
  const own = new Set(classes.where(({ organId }) => membershipOf(call, organId) !== undefined).map(({ id }) => id));
  return new Set(publications.where(({ classId }) => own.has(classId)).map(({ workId }) => workId));
}

/** The class of that id when it is open to the caller or has a work of hers, whose writing she follows on her board. */
export function classOnBoard(call: Caller, classId: string) {
  const hasHerWork = call.db.publications.first((entry) => entry.classId === classId && isPublisher(call, entry));
  return hasHerWork ? call.db.classes.get(classId) : openClass(call, classId);
}

/** Whether the caller published the work to this student: that opens his writing on it, and its marking. */
export const hasPublishedTo = (call: Caller, workId: string, studentId: string) =>
  reaching(call.db, studentId, call.db.publications.of(workId)).some((entry) => isPublisher(call, entry));

export const isTemplateOfSchool = ({ session }: Caller, work: Work) =>
  session.realm === 'teacher' && work.isCardTemplate === 0 && work.organId === session.organId;

/** Open to its owner, its school's administrators, and the teachers and families that have it; a bank's to all teachers. */
export function isWorkOpenTo(call: Caller, work: Work): boolean {
  if (owns(call, work)) return true;
  if (isFamily(call)) return ownPublications(call, work).length > 0;
  const isShared = !!work.bankId || isTemplateOfSchool(call, work);
  return isShared || administers(call, work.organId) || openPublications(call, work).length > 0;
}

/** Why the caller may not read the work's questions, if it is so: a family gets them from the start on. */
export function readingRefusal(call: Caller, work: Work): Refusal | undefined {
  // A family finds no work but those that were given to it.
  if (!isWorkOpenTo(call, work)) return forbidden(isFamily(call) ? '老师已收回这份作业' : undefined);
  const startTime = isFamily(call) ? ownPublications(call, work)[0]?.settings.startTime : undefined;
  return Date.now() < (startTime ?? 0) ? new Refusal('还没有到交作业的时间') : undefined;
}

/** The work meant, when the caller may read its questions. */
export function openWork(call: Caller, keys: WorkKeys): Work {
  const work = workMeant(call.db, keys);
  const refusal = readingRefusal(call, work);
  if (refusal) throw refusal;
  return work;
}

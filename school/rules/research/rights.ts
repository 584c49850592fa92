/*
 * Decides whether a caller may see, change or own a research record, going by ownership, school
 * membership, manager sets, marks and scope. The predicates `sees`, `owns` and `changes` are
 * handed to `recordIf`, which loads the record and throws when the predicate fails. Nothing is
 * cached here: each question reads the database anew, so a lost membership tells at the next call.
 */
import { Classify } from '@/domain/research/appraisal';
import { RecordKind, Scope } from '@/domain/research/openCourse';
import type { Caller } from '../../calls/call';
import { forbidden, Refusal } from '../../plain/refusal';
import type { PrintedPage } from '../../records/printedPages';
import type { ResearchRecord } from '../../records/research';
import { administers, membershipOf } from '../rights';
import { groupsOf, pagesOfGroup } from './pageGroups';

/** A teacher in one of her schools. */
type Managed = Pick<ResearchRecord, 'ownerId' | 'organId'>;

/**
 * An empty limit restricts nothing. Otherwise one shared id is enough: limit [a, b] passes a
 * teacher of [b, c], while a teacher without a membership passes only empty limits.
 */
const holdsOneOf = (limit: string[], taught: string[] = []) =>
  limit.length === 0 || taught.some((id) => limit.includes(id));

/** Whether the caller manages the teacher for the school or for the district, by the `Classify` of that level. */
export function managesAt(call: Caller, classify: number, { ownerId, organId }: Managed): boolean {
  const { db, account } = call;
  // A set counts only while the caller still belongs to the school it names.
  const sets = db.managerSets.of(account.id).filter((set) => membershipOf(call, set.organId));
  if (classify === Classify.district) return sets.some(({ district }) => district?.organIds.includes(organId));
  // Other values of `classify`, such as that of a listener, give no managing right.
  if (classify !== Classify.school) return false;
  const teacher = membershipOf({ db, account: { id: ownerId } }, organId);
  return (
    administers(call, organId) ||
    sets.some(
      (set) =>
        !set.district &&
        set.organId === organId &&
        holdsOneOf(set.gradeIds, teacher?.gradeIds) &&
        holdsOneOf(set.subjectIds, teacher?.subjectIds),
    )
  );
}

export const manages = (call: Caller, teacher: Managed) =>
  managesAt(call, Classify.school, teacher) || managesAt(call, Classify.district, teacher);

export const owns = ({ account }: Caller, record: ResearchRecord) => record.ownerId === account.id;

/**
 * The `tiedId` of a course doesn't lead to another course, so only that of an observation is
 * followed.
 */
export const observedCourse = ({ db }: Pick<Caller, 'db'>, record: ResearchRecord) =>
  record.type === RecordKind.observation ? db.researchRecords.find(record.tiedId) : undefined;

/** The managers of a record's owner, and of an observation also those of the lecturer. */
export const overseesAt = (call: Caller, classify: number, record: ResearchRecord) =>
  [record, observedCourse(call, record)].some((each) => each && managesAt(call, classify, each));

export const oversees = (call: Caller, record: ResearchRecord) =>
  overseesAt(call, Classify.school, record) || overseesAt(call, Classify.district, record);

export function isInDistrict(call: Caller, areaId?: string) {
  // Without the check for an empty `areaId`, schools that have none would match each other.
  return !!areaId && call.db.organs.where((organ) => organ.areaId === areaId).some(({ id }) => membershipOf(call, id));
}

/**
 * 0 stands for shared here, and either mark suffices; a new record starts with both at 1.
 */
export const isQuality = ({ marks }: ResearchRecord) => marks.isShareAdmin === 0 || marks.isShareLead === 0;

/** For a colleague, while she is one. */
const hasEntered = (call: Caller, { creatorId, organId }: ResearchRecord) =>
  creatorId === call.account.id && !!membershipOf(call, organId);

export function sees(call: Caller, record: ResearchRecord): boolean {
  if (call.session.realm !== 'teacher') return false;
  if (owns(call, record) || hasEntered(call, record)) return true;
  const isCourse = record.type === RecordKind.course;
  if (isCourse && membershipOf(call, record.organId)) return true;
  // Marks open a record of any kind to the district, but scope opens only a course.
  const isOpenToDistrict = isQuality(record) || (isCourse && record.scope === Scope.district);
  return (isOpenToDistrict && isInDistrict(call, call.db.organs.get(record.organId).areaId)) || oversees(call, record);
}

function recordIf(call: Caller, id: string | undefined, may: typeof sees, type?: number): ResearchRecord {
  const record = call.db.researchRecords.get(id);
  // The right is checked before the type, so a caller without it isn't told that the type differs.
  if (!may(call, record)) throw forbidden();
  if (type !== undefined && record.type !== type) throw new Refusal('记录类型不符');
  return record;
}

export const seenRecord = (call: Caller, id?: string, type?: number) => recordIf(call, id, sees, type);
export const ownRecord = (call: Caller, id?: string, type?: number) => recordIf(call, id, owns, type);

/** Who entered a colleague's course keeps it until somebody has appraised it. */
const changes = (call: Caller, record: ResearchRecord) =>
  owns(call, record) || (hasEntered(call, record) && call.db.appraisals.of(record.id).length === 0);

export const changeableRecord = (call: Caller, id?: string) => recordIf(call, id, changes);

/** The groups with this page of the writer in the records that the caller sees. */
export function seenGroupsWith(call: Caller, ownerId: string, page?: PrintedPage) {
  const { db } = call;
  if (!page?.bookId) return [];
  // The last filter compares objects by identity, so a copy of the page would match nothing.
  return db.researchRecords
    .where((record) => record.ownerId === ownerId && sees(call, record))
    .flatMap((record) => groupsOf(db, record))
    .filter((group) => pagesOfGroup(db, group).includes(page));
}

/*
 * Creates, changes and deletes research records, checks whether a teacher's period is free, and
 * adds or removes praise. Each handler first collects the records concerned through the rights
 * helpers, then makes its checks, and only then writes. Keep that order, since a refusal is thrown
 * and nothing here undoes an earlier write. Marks are apart from the other fields: they have rules
 * of their own and may be set by people who can't change the record.
 */
import { Classify } from '@/domain/research/appraisal';
import { LinkKind, RecordKind } from '@/domain/research/openCourse';
import type { SignedInCall } from '../../calls/call';
import { forbidden, Refusal } from '../../plain/refusal';
import type { RecordMark, ResearchRecord } from '../../records/research';
import { needColleague, needFreePeriod, withFields, type RecordFields } from '../../rules/research/recordFields';
import {
  deleteRecord,
  dropLoneAppraisals,
  merge,
  mergeable,
  needUnappraised,
  newRecord,
} from '../../rules/research/records';
import { changeableRecord, managesAt, overseesAt, ownRecord, owns, seenRecord } from '../../rules/research/rights';
import { ofList, teacher, type Endpoints } from '../endpoint';

interface Creation extends RecordFields {
  type: number;
  mergeOpenCourseIds?: string[];
  ocSfDomains?: { type: number; otherId: string }[];
}

function create({ type, mergeOpenCourseIds, ocSfDomains = [], ...fields }: Creation, call: SignedInCall) {
  const { db, account, session } = call;
  const { organId = '' } = session;
  if (!db.researchKinds.of(organId).some((kind) => kind.type === type)) throw new Refusal('记录类型不存在');
  // The record starts with an empty name and the caller as owner, and withFields then applies what
  // was sent.
  const record = withFields(call, newRecord(db, { type, name: '', ownerId: account.id, organId }), fields);
  const sources = mergeable(call, record, mergeOpenCourseIds);
  // Only a preparation may name courses, and each must be the caller's own. All are looked up
  // before the record is added, so one bad link stops the whole creation.
  const courses = ocSfDomains.map((link) => {
    if (type !== RecordKind.preparation || link.type !== LinkKind.course) throw new Refusal('记录类型不符');
    return ownRecord(call, link.otherId, RecordKind.course);
  });
  merge(call, db.researchRecords.add(record), sources);
  // The tie is kept on the course and points to the preparation, not the other way round.
  for (const course of courses) course.tiedId = record.id;
  return { id: record.id };
}

/** Who may set each mark. */
const markers: Record<RecordMark, (call: SignedInCall, record: ResearchRecord) => boolean> = {
  isAdminRead: (call, record) => overseesAt(call, Classify.school, record),
  isLeadRead: (call, record) => overseesAt(call, Classify.district, record),
  isShareAdmin: (call, record) => managesAt(call, Classify.school, record),
  isShareLead: (call, record) => managesAt(call, Classify.district, record),
  isReadAdminLead: owns,
};

type Change = RecordFields & Partial<Record<RecordMark, number>>;

/**
 * Being able to see the record is enough to get here; markers decides on each mark and
 * changeableRecord on everything else.
 */
function update({ id, ...change }: Change & { id: string }, call: SignedInCall) {
  const { db } = call;
  const record = seenRecord(call, id);
  // Works on a copy, so that a second mark which is forbidden doesn't leave the first one set.
  const marks = { ...record.marks };
  const sent = Object.keys(change);
  // hasOwn keeps inherited names such as toString from passing as marks.
  const sentMarks = sent.filter((field): field is RecordMark => Object.hasOwn(markers, field));
  for (const mark of sentMarks) {
    if (!markers[mark](call, record)) throw forbidden();
    // Stores 0 or 1 only: whatever is sent other than 0 sets the mark.
    marks[mark] = change[mark] === 0 ? 0 : 1;
  }
  // The right to change is asked only if something besides marks was sent: a name and isAdminRead
  // are 2 fields with 1 mark, so it is asked; isAdminRead alone is 1 and 1, so it isn't.
  const next = sent.length > sentMarks.length ? withFields(call, changeableRecord(call, id), change) : record;
  // Must be read before the assignment below, which can overwrite tiedId.
  const earlierTie = record.tiedId;
  // Changes the stored object in place. The marks come last so that they win over those in next.
  Object.assign(record, next, { marks });
  if (record.type === RecordKind.observation) dropLoneAppraisals(db, earlierTie);
}

/**
 * A missing startTime goes on as NaN, which equals no time and is neither before nor after any.
 */
function checkPeriod({ userId = '', startTime = NaN, dateNum }: RecordFields, call: SignedInCall) {
  needColleague(call, userId, call.session.organId);
  needFreePeriod(call.db, { ownerId: userId, createTime: startTime, dateNum });
}

/**
 * Three passes on purpose: all entries are found changeable and unappraised before the first is
 * deleted, so one refusal keeps them all.
 */
function remove(entries: { id: string }[], call: SignedInCall) {
  const records = entries.map(({ id }) => changeableRecord(call, id));
  for (const record of records) needUnappraised(call, record);
  for (const record of records) deleteRecord(call, record);
}

function praiseOf({ ocId }: { ocId: string }, call: SignedInCall) {
  const recordId = seenRecord(call, ocId).id;
  const userId = call.account.id;
  // The id is made of record and user, so removing can rebuild it without a search: record r1 and
  // user u7 give "r1 u7".
  return { id: `${recordId} ${userId}`, recordId, userId };
}

export const researchRecords: Endpoints = {
  '/qbms/openCourseRest/addOpenCourseV3': teacher(create),
  '/qbms/openCourseRest/updateOpenCourseV3': teacher(update),
  '/qbms/openCourseRest/checkDateNumOpenCourse': teacher(checkPeriod),
  '/qbms/openCourseRest/deleteOpenCourses': teacher(ofList(remove)),
  '/qbms/userOcPraiseRest/addUserOcPraise': teacher<{ ocId: string }>(
    (body, call) => void call.db.praises.add(praiseOf(body, call)),
  ),
  '/qbms/userOcPraiseRest/deleteUserOcPraise': teacher<{ ocId: string }>((body, call) =>
    call.db.praises.remove(call.db.praises.find(praiseOf(body, call).id)),
  ),
};

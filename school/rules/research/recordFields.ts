/*
 * Checks the fields sent for a research record and returns a changed copy; nothing is stored here.
 * withFields handles what all records share, then hands a course to withLesson and an observation
 * to observedId. Each check throws on failure, so the caller gets either a complete record or
 * none.
 */
import { RecordKind, Scope } from '@/domain/research/openCourse';
import { startOfDay } from '@/domain/time/dayRange';
import type { Caller } from '../../calls/call';
import { grades, subjects } from '../../catalogues/lookups';
import { forbidden, Refusal } from '../../plain/refusal';
import type { Database } from '../../records/database';
import type { ResearchRecord } from '../../records/research';
import { membershipOf } from '../rights';
import { listenersResult } from './appraisals';
import { needUnarchived } from './pageGroups';
import { ownRecord, owns, seenRecord } from './rights';

/** What is sent of a record, at its creation or to change it. */
export interface RecordFields {
  name?: string;
  userId?: string;
  gradeId?: string;
  subjectId?: string;
  chapterKnowledgeId?: string;
  /**
   * For a course this names the preparation it is tied to, for an observation the course that was
   * attended. Both end up in tiedId.
   */
  openCourseId?: string;
  isListenOutOc?: number;
  /**
   * Becomes the createTime of a course; other kinds of record do not read it.
   */
  startTime?: number;
  dateNum?: number;
  place?: string;
}

const periodsOfDay = 10;
const longestText = 200;

type Lesson = Pick<ResearchRecord, 'ownerId' | 'createTime' | 'dateNum'> & { id?: string };

export function needFreePeriod(db: Database, { id, ownerId, createTime, dateNum = 0 }: Lesson) {
  // A missing dateNum defaults to 0 and so fails here; 1 to 10 pass.
  if (!Number.isInteger(dateNum) || dateNum < 1 || dateNum > periodsOfDay) throw new Refusal('请选择节次');
  if (typeof createTime !== 'number' || Number.isNaN(startOfDay(createTime))) throw new Refusal('请选择时间');
  // The record's own id is left out so that a course can be saved again in its own period. A new
  // lesson has no id and is compared with all others. Two lessons clash when owner, period and
  // calendar day agree, whatever the time of day.
  const taken = db.researchRecords.first(
    (other) =>
      other.id !== id &&
      other.ownerId === ownerId &&
      other.dateNum === dateNum &&
      startOfDay(other.createTime) === startOfDay(createTime),
  );
  if (taken) throw new Refusal('该节次已有公开课');
}

export function needColleague({ db }: Caller, userId: string, organId?: string) {
  if (db.accounts.find(userId)?.realm !== 'teacher' || !membershipOf({ db, account: { id: userId } }, organId))
    throw forbidden('该老师不属于本校');
}

/**
 * The type is tested as well as the length because the value comes from a request. A text of
 * exactly 200 passes.
 */
function checkedText(text: unknown, missing: string): string {
  if (typeof text !== 'string' || !text) throw new Refusal(missing);
  if (text.length > longestText) throw new Refusal(`不能超过${longestText}个字`);
  return text;
}

function knownId(list: { id: string }[], id: string) {
  if (!list.some((entry) => entry.id === id)) throw new Refusal('年级或学科不存在');
  return id;
}

function withLesson(call: Caller, course: ResearchRecord, fields: RecordFields): ResearchRecord {
  // Fields that were not sent fall back to the course's present values, so the checks below also
  // run on an unchanged lesson.
  const { userId = course.ownerId, startTime = course.createTime, dateNum = course.dateNum, openCourseId } = fields;
  const next = { ...course, ownerId: userId, createTime: startTime, dateNum };
  next.place = checkedText(fields.place ?? course.place, '请输入公开课开课地点');
  if (userId !== course.ownerId) {
    // Only the creator may hand a course to another teacher, and only while nobody has appraised
    // it.
    if (course.creatorId !== call.account.id || call.db.appraisals.of(course.id).length > 0) throw forbidden();
    needColleague(call, userId, course.organId);
    // The old tie is dropped with the old owner, because a course may be tied only to a
    // preparation that passes ownRecord below.
    next.tiedId = undefined;
  }
  if (openCourseId) {
    // Tested on next, which already has the new owner, so handing a course over and tying it in
    // one request depends on owning it afterwards.
    if (!owns(call, next)) throw forbidden();
    next.tiedId = ownRecord(call, openCourseId, RecordKind.preparation).id;
  }
  // Comes last because it needs the final owner, time and period.
  needFreePeriod(call.db, next);
  return next;
}

function observedId(call: Caller, observation: ResearchRecord, { openCourseId, isListenOutOc }: RecordFields) {
  // With neither a course nor the district scope sent, the present tie stays. District scope
  // without a course goes on and clears the tie.
  if (!openCourseId && isListenOutOc !== Scope.district) return observation.tiedId;
  const id = openCourseId ? seenRecord(call, openCourseId, RecordKind.course).id : undefined;
  const given = listenersResult(call.db, observation);
  // A score or level already given belongs to the tied course, so the tie can't move afterwards.
  // Sending the same course again is allowed.
  if (id !== observation.tiedId && (given?.allScore || given?.allLevel)) throw new Refusal('您已评价,不可切换公开课');
  return id;
}

/** A copy of the record with the fields that were sent; one that can't be taken refuses them all. */
export function withFields(call: Caller, record: ResearchRecord, fields: RecordFields): ResearchRecord {
  const { name = record.name, gradeId, subjectId, chapterKnowledgeId, isListenOutOc = record.scope } = fields;
  // Only a new name is barred on an archived record; the other fields can still change.
  if (name !== record.name) needUnarchived(call.db, record);
  if (isListenOutOc !== Scope.school && isListenOutOc !== Scope.district) throw new Refusal('请选择范围');
  // Grade, subject and chapter are replaced only when a non-empty id was sent, so an empty one
  // keeps the old value instead of clearing it.
  const next = {
    ...record,
    name: checkedText(name, '请输入课题名称'),
    scope: isListenOutOc,
    updateTime: Date.now(),
    ...(gradeId && { gradeId: knownId(grades, gradeId) }),
    ...(subjectId && { subjectId: knownId(subjects, subjectId) }),
    ...(chapterKnowledgeId && { chapterId: call.db.chapters.get(chapterKnowledgeId).id }),
  };
  if (record.type === RecordKind.course) return withLesson(call, next, fields);
  // Outside courses the owner is fixed; sending the present owner does no harm.
  if (fields.userId && fields.userId !== record.ownerId) throw forbidden();
  return record.type === RecordKind.observation ? { ...next, tiedId: observedId(call, record, fields) } : next;
}

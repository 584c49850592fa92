import { Classify } from '@/domain/research/appraisal';
import { RecordKind, Scope } from '@/domain/research/openCourse';
import type { SignedInCall } from '../../calls/call';
import { Refusal } from '../../plain/refusal';
import type { Database } from '../../records/database';
import type { RecordLink, ResearchRecord } from '../../records/research';
import { listenersResult } from './appraisals';
import { groupsOf, needUnarchived } from './pageGroups';
import { ownRecord } from './rights';

type NewRecord = Pick<ResearchRecord, 'type' | 'name' | 'ownerId' | 'organId'> & Partial<ResearchRecord>;

/** Not stored yet. */
export const newRecord = (db: Database, fields: NewRecord): ResearchRecord => ({
  id: db.newId(),
  creatorId: fields.ownerId,
  scope: Scope.school,
  createTime: Date.now(),
  updateTime: Date.now(),
  marks: { isAdminRead: 1, isLeadRead: 1, isShareAdmin: 1, isShareLead: 1, isReadAdminLead: 0 },
  ...fields,
});

export const touch = (record: ResearchRecord) => void (record.updateTime = Date.now());

/** Of a course its observations, of a preparation its courses. */
export const tiedTo = (db: Database, id: string) => db.researchRecords.where(({ tiedId }) => tiedId === id);

/** A listener's appraisal goes with her last observation of the course. */
export function dropLoneAppraisals(db: Database, courseId = '') {
  const listeners = tiedTo(db, courseId).map(({ ownerId }) => ownerId);
  db.appraisals.removeOf(
    courseId,
    ({ classify, appraiserId }) => classify === Classify.listener && !listeners.includes(appraiserId),
  );
}

/** Its file goes with it: nobody who kept the address can fetch it any more. */
export function deleteLink({ db, school }: SignedInCall, link: RecordLink) {
  if (link.path) school.files.remove(link.path);
  db.recordLinks.remove(link);
}

export function deleteRecord(call: SignedInCall, record: ResearchRecord) {
  const { db } = call;
  for (const group of groupsOf(db, record)) group.recordId = undefined;
  for (const other of tiedTo(db, record.id)) other.tiedId = undefined;
  for (const link of db.recordLinks.of(record.id)) deleteLink(call, link);
  for (const table of [db.praises, db.appraisals]) table.removeOf(record.id);
  db.researchRecords.remove(record);
  if (record.type === RecordKind.observation) dropLoneAppraisals(db, record.tiedId);
}

/** What colleagues have said of a record doesn't go by a press of its owner. */
export function needUnappraised({ db, account }: SignedInCall, record: ResearchRecord) {
  if (db.appraisals.of(record.id).some(({ appraiserId }) => appraiserId !== account.id))
    throw new Refusal('该记录已有同事评价，不能删除或合并');
}

type Target = Pick<ResearchRecord, 'organId' | 'tiedId'>;

/** Why a record can't go into another one of its owner and kind, whoever else has said something of it. */
export function mergeObstacle(db: Database, record: ResearchRecord, target: Target): string | undefined {
  if (record.organId !== target.organId) return '不能合并其他学校的记录';
  // What she gave the course counts there only as long as she has an observation of it.
  if (record.tiedId !== target.tiedId && listenersResult(db, record)) return '该听课记录已评价公开课，不能合并';
  return undefined;
}

/** The records of these ids, if all of them may go into `target`. */
export function mergeable(call: SignedInCall, target: ResearchRecord, ids: string[] = []): ResearchRecord[] {
  if (ids.includes(target.id)) throw new Refusal('不能与记录自身合并');
  const sources = [...new Set(ids)].map((id) => ownRecord(call, id, target.type));
  for (const record of sources) {
    const obstacle = mergeObstacle(call.db, record, target);
    if (obstacle) throw new Refusal(obstacle);
    needUnarchived(call.db, record);
    needUnappraised(call, record);
  }
  return sources;
}

/** Pages, links and files go into `target`, and the records that they were in are deleted. */
export function merge(call: SignedInCall, target: ResearchRecord, sources: ResearchRecord[]) {
  const { db } = call;
  for (const source of sources) {
    for (const group of groupsOf(db, source)) group.recordId = target.id;
    for (const other of tiedTo(db, source.id)) other.tiedId = target.id;
    const workIds = db.recordLinks.of(target.id).map(({ workId }) => workId);
    for (const link of db.recordLinks.of(source.id))
      if (!link.workId || !workIds.includes(link.workId)) db.recordLinks.add({ ...link, recordId: target.id });
    deleteRecord(call, source);
  }
  touch(target);
}

/*
 * Lists, opens and deletes the records of strokes that were cleared in a work or notebook. The
 * records live in the school's stroke store, while the database supplies the printed pages they
 * point to. Opening and deleting both fetch a record through ownRecord, which passes it to the
 * ownership check first.
 */
import type { StrokeFileRecord } from '@/domain/notebooks/notebook';
import type { SignedInCall } from '../../calls/call';
import type { Database } from '../../records/database';
import { owned, ownerIdOf } from '../../rules/caller';
import { clearRecordsOf } from '../../rules/notebooks/clearRecords';
import { printedPage } from '../../rules/pages/findPage';
import { pageReply } from '../../rules/pages/pageReply';
import type { ClearRecord } from '../../stores/strokes';
import { ofList, signedIn, type Endpoints } from '../endpoint';

/**
 * A page that is not found is left out: its empty array vanishes in flatMap.
 */
const pagesOf = (db: Database, { pages }: ClearRecord) => pages.flatMap(({ pi, pt }) => printedPage(db, pi, pt) ?? []);
const ownRecord = (call: SignedInCall, id: string) => owned(call, call.school.strokes.clearRecords.get(id));

function recordReply(db: Database, record: ClearRecord): StrokeFileRecord {
  const { id, createTime, isWhole } = record;
  const names = pagesOf(db, record).map(({ pageNumber }) => `第${pageNumber}页`);
  // Pages 3 and 5 read as "第3页、第5页"; a record of the whole work names no pages.
  return { id, createTime, cleanType: isWhole ? 1 : 2, cleanMsg: isWhole ? '全部页面' : names.join('、') };
}

const list = ({ qbId }: { qbId: string }, call: SignedInCall) =>
  clearRecordsOf(call.school.strokes, ownerIdOf(call), qbId).map((record) => recordReply(call.db, record));

function pagesOfRecord({ recordId }: { recordId: string }, call: SignedInCall) {
  const record = ownRecord(call, recordId);
  const kept = { userOrStudentId: record.ownerId, isQueryHistory: 0 };
  // The owner's id is spread last, so it wins over a field of the same name in the page reply.
  return pagesOf(call.db, record).map((page) => ({ ...pageReply(call, page), ...kept }));
}

function remove(entries: { id: string }[], call: SignedInCall) {
  // The map fetches and checks all the records before the first is removed, so a refusal leaves
  // every one in place.
  for (const record of entries.map(({ id }) => ownRecord(call, id))) call.school.strokes.clearRecords.remove(record);
}

export const clearRecords: Endpoints = {
  '/qbms/strokeFileRecordRest/queryOwnStrokeFileRecords': signedIn(list),
  '/qbms/strokeFileRecordRest/deleteStrokeFileRecords': signedIn(ofList(remove)),
  '/qbms/strokeFileRelaRest/queryMaskPagesByRecordId': signedIn(pagesOfRecord),
};

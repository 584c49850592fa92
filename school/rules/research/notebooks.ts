import { formatDate } from '@/domain/time/time';
import type { Caller } from '../../calls/call';
import type { Database } from '../../records/database';
import type { PrintedPage } from '../../records/printedPages';
import type { ResearchKind, WrittenGroup } from '../../records/research';
import type { Strokes } from '../../stores/strokes';
import { pagesOfBook } from '../notebooks/books';
import { clearWithHistory } from '../notebooks/clearRecords';
import { groupSize } from './pageGroups';
import { newRecord } from './records';

export function giveNotebook(db: Database, ownerId: string, bookId: string, createTime = Date.now()) {
  if (!db.notebooks.of(ownerId).some((notebook) => notebook.bookId === bookId))
    db.notebooks.add({ id: db.newId(), ownerId, bookId, createTime });
}

const liveGroups = (db: Database, ownerId: string, bookId: string) =>
  db.writtenGroups.of(ownerId).filter((group) => group.bookId === bookId && !group.archiveId);

/** Makes the group a record of its own, named after the day. */
export function addRecordOf(db: Database, group: WrittenGroup, { type, name, organId }: ResearchKind) {
  const fields = { type, organId, ownerId: group.ownerId, autoId: group.id };
  const record = newRecord(db, { ...fields, name: `${name}记录 ${formatDate(Date.now(), 'MM-dd')}` });
  group.recordId = db.researchRecords.add(record).id;
}

/** A teacher's first stroke on a group of a form's pages makes a record, in the school that she is in. */
export function feedRecords({ db, account, session }: Caller, ownerId: string, { bookId, pageNumber }: PrintedPage) {
  const hwType = db.books.find(bookId)?.hwType;
  if (!bookId || !hwType || session.realm !== 'teacher' || ownerId !== account.id) return;
  giveNotebook(db, ownerId, bookId);
  const kind = db.researchKinds.of(session.organId ?? '').find((each) => each.hwType === hwType);
  const place = Math.floor((pageNumber - 1) / groupSize(db, bookId));
  if (kind && !liveGroups(db, ownerId, bookId).some((group) => group.place === place))
    addRecordOf(db, db.writtenGroups.add({ id: db.newId(), ownerId, bookId, place }), kind);
}

/** The notebook's records keep their strokes in the record of one clear, and its pages are free for new ones. */
export function archiveNotebook(
  stores: { db: Database; strokes: Strokes },
  ownerId: string,
  bookId: string,
  time = Date.now(),
) {
  const { db } = stores;
  // Pages that were cleared before leave no record of a clear: then the id names none, and they stay empty.
  const archiveId = clearWithHistory(stores, ownerId, pagesOfBook(db, bookId), time)[0]?.id ?? db.newId();
  for (const group of liveGroups(db, ownerId, bookId)) group.archiveId = archiveId;
}

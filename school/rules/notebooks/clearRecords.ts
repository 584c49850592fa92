/*
 * Clears a writer's strokes and keeps what came off as records, which clearRecordsOf finds again
 * by owner and by book or work. The asked pages are grouped by qbIdOf, and a group without strokes
 * leaves no record.
 */
import type { Database } from '../../records/database';
import type { PrintedPage } from '../../records/printedPages';
import type { ClearRecord, Strokes } from '../../stores/strokes';
import { pagesOfBook } from './books';

/**
 * The book has to come first: its pages have "" as workId, which `??` wouldn't pass over.
 */
const qbIdOf = ({ bookId, workId }: PrintedPage) => bookId ?? workId;

/** Takes a writer's strokes off the pages and keeps them: one record for each book or work that had any. */
export function clearWithHistory(
  { db, strokes }: { db: Database; strokes: Strokes },
  ownerId: string,
  asked: PrintedPage[],
  createTime = Date.now(),
): ClearRecord[] {
  const records = [...new Set(asked.map(qbIdOf))].flatMap((qbId) => {
    const own = asked.filter((page) => qbIdOf(page) === qbId);
    const all = db.books.find(qbId) ? pagesOfBook(db, qbId) : db.pages.of(qbId);
    const pages = strokes.clear(
      ownerId,
      own.map(({ pageId, paperTypeInt }) => ({ pi: pageId, pt: paperTypeInt })),
    );
    // Compares page objects, not ids, so `asked` must hold the store's own. Three of four pages
    // asked give false, even if the fourth was empty.
    const isWhole = all.every((page) => own.includes(page));
    return pages.length > 0 ? { id: db.newId(), ownerId, qbId, isWhole, createTime, pages } : [];
  });
  for (const record of records) strokes.clearRecords.add(record);
  return records;
}

/** Newest first. */
export const clearRecordsOf = (strokes: Strokes, ownerId: string, qbId: string) =>
  strokes.clearRecords
    .of(ownerId)
    .filter((record) => record.qbId === qbId)
    .reverse();

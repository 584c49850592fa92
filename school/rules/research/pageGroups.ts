/*
 * Maps written groups to the pages of their book and to the record they belong to. A group holds
 * only its place, counted from 0, and the pages follow from the book's group size.
 */
import { Refusal } from '../../plain/refusal';
import type { Database } from '../../records/database';
import type { ResearchRecord, WrittenGroup } from '../../records/research';
import { pagesOfBook } from '../notebooks/books';

export const groupSize = (db: Database, bookId: string) => db.books.get(bookId).ocUseCount ?? 1;

/**
 * With a size of 4, place 2 covers indexes 8 to 11. A last group that runs past the end of the
 * book gets fewer pages.
 */
export function pagesOfGroup(db: Database, { bookId, place }: Pick<WrittenGroup, 'bookId' | 'place'>) {
  const size = groupSize(db, bookId);
  return pagesOfBook(db, bookId).slice(place * size, (place + 1) * size);
}

export const groupsOf = (db: Database, { id, ownerId }: ResearchRecord) =>
  db.writtenGroups
    .of(ownerId)
    .filter(({ recordId }) => recordId === id)
    .sort((a, b) => a.bookId.localeCompare(b.bookId) || a.place - b.place);

/**
 * One archived group is enough to count the whole record as archived.
 */
export const isArchived = (db: Database, record: ResearchRecord) =>
  groupsOf(db, record).some(({ archiveId }) => archiveId);

export function needUnarchived(db: Database, record: ResearchRecord) {
  if (isArchived(db, record)) throw new Refusal('该记录已存档，不能修改');
}

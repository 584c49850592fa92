import type { Caller } from '../../calls/call';
import type { Sheet } from '../../drawings/sheet';
import type { Book, OwnBook } from '../../records/books';
import type { Database } from '../../records/database';
import type { PrintedPage } from '../../records/printedPages';
import { printPage } from '../pages/layWork';
import { readAgain } from '../readAgain';

/** Makes the sheets a book that the pen knows, and gives its pages. */
export function printBook(db: Database, book: Book, sheets: Sheet[], firstPageId?: number): PrintedPage[] {
  db.books.add(book);
  return sheets.map((sheet, place) =>
    Object.assign(printPage(db, sheet, place + 1, '', firstPageId && firstPageId + place), { bookId: book.id }),
  );
}

export const pagesOfBook = (db: Database, bookId: string) => db.pages.of('').filter((page) => page.bookId === bookId);

const findOwnBook = (db: Database, ownerId: string, bookId: string) =>
  db.ownBooks.of(ownerId).find((own) => own.bookId === bookId);

/** A loose notebook with the book's name. */
export function addOwnBook(db: Database, ownerId: string, bookId: string, updateTime: number): OwnBook {
  const { name } = db.books.get(bookId);
  return db.ownBooks.add({ id: db.newId(), ownerId, bookId, name, isFavorite: false, updateTime });
}

/** Somebody has just written in a book: it is among his notebooks from now on, and his running apps hear of a new one. */
export function noteWritingIn({ db, school }: Pick<Caller, 'db' | 'school'>, ownerId: string, bookId: string) {
  const own = findOwnBook(db, ownerId, bookId);
  if (own) return void (own.updateTime = Date.now());
  addOwnBook(db, ownerId, bookId, Date.now());
  readAgain(school, [ownerId], 'notebooks');
}

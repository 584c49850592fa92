import type { Database } from '../../records/database';
import type { Question } from '../../records/questions';
import { firstPageOf } from './rows';

/** The numbers of a page bar. A page out of range gives the nearest one. */
export function pageBar(asked: number | null | undefined, pageNumbers: number[]) {
  const minPage = Math.min(...pageNumbers);
  const maxPage = Math.max(...pageNumbers);
  const qbPage = Math.min(Math.max(Math.trunc(Number(asked)) || minPage, minPage), maxPage);
  return { qbPage, minPage, maxPage, qbPages: pageNumbers };
}

/** The rows of one printed page; all of them, and no page bar, when no page is asked for or none is printed. */
export function onPage(db: Database, rows: Question[], asked: number | null | undefined) {
  const printed = rows.map((row) => firstPageOf(db, row)?.pageNumber);
  const pageNumbers = [...new Set(printed.filter((number) => number !== undefined))];
  if (asked === undefined || asked === null || pageNumbers.length === 0) return { rows, bar: undefined };
  const bar = pageBar(asked, pageNumbers);
  // A heading has no box, nor has a question that came after the laying: they go with what follows them.
  const pageAt = (index: number) => printed.slice(index).find((number) => number !== undefined) ?? bar.maxPage;
  return { rows: rows.filter((_, index) => pageAt(index) === bar.qbPage), bar };
}

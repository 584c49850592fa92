/*
 * Repeats a heading with two ruled questions eight times, lets setPages lay the rows out as sheets
 * and prints these in order, so that both their numbers, one from 1 and one from 1101, run without
 * gaps.
 */
import { setPages } from '../drawings/setPages';
import type { Database } from '../records/database';
import { printPage } from '../rules/works/layWork';

const firstPage = 1101;
const pages = 8;

/** Pages that belong to no work: everybody writes on them whatever they like. */
export function seedNotebookPages(db: Database) {
  const rows = Array.from({ length: pages }).flatMap(() => [
    { is: 'heading' as const, number: '', html: '今天学了什么' },
    { is: 'question' as const, id: '', number: '1', html: '重点与例题', lines: 14 },
    { is: 'question' as const, id: '', number: '2', html: '我的疑问', lines: 6 },
  ]);
  setPages({ title: '课堂笔记', organ: '禾川学伴', rows }).forEach((sheet, place) =>
    printPage(db, sheet, place + 1, '', firstPage + place),
  );
}

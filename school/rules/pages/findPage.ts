import { pageKeyOf } from '@/domain/pens/maskPage';
import type { Database } from '../../records/database';

/** As pens name it. */
export const printedPage = (db: Database, pi: number, pt: number) => db.pages.find(pageKeyOf(pi, pt));

export interface PageName {
  pageId: number | string;
  paperType: string;
}

/** As screens and codes name it. */
export const pageNamed = (db: Database, { pageId, paperType }: Partial<PageName>) =>
  db.pages.first((page) => page.pageId === Number(pageId) && page.paperType === paperType);

/** The work of each of these pages, "" for a page of none. */
export const workIdsOn = (db: Database, pages: readonly { pi: number; pt: number }[]) => [
  ...new Set(pages.map(({ pi, pt }) => printedPage(db, pi, pt)?.workId ?? '')),
];

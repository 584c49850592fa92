import { isDeepStrictEqual } from 'node:util';
import { pageKeyOf } from '@/domain/pens/maskPage';
import { paper } from '../../catalogues/paper';
import type { Sheet } from '../../drawings/sheet';
import type { Database } from '../../records/database';
import type { PrintedPage } from '../../records/printedPages';
import type { Work } from '../../records/works';
import { paperOf } from '../papers/paper';
import { pagesOf } from './workPages';

/** Makes a sheet a page that the pen knows. `workId` is "" for a page of a book or a form. */
export const printPage = (db: Database, sheet: Sheet, pageNumber: number, workId = '', pageId = db.newPageId()) =>
  db.pages.add({ id: pageKeyOf(pageId, paper.paperTypeInt), pageId, ...paper, pageNumber, workId, sheet });

function removePage(db: Database, page: PrintedPage | undefined) {
  if (page) db.boxes.removeOf(page.workId, ({ printedPageId }) => printedPageId === page.id);
  db.pages.remove(page);
}

/**
 * Gives a work its printed pages and their boxes. Those that it has stay, since strokes and marks lie on them; with
 * `corrects`, those that come out differently are drawn anew. They keep their page ids: copies may be printed already.
 */
export function layWork(db: Database, work: Work, corrects = false): PrintedPage[] {
  const workId = work.id;
  const laid = pagesOf(db, workId);
  if (laid.length > 0 && !corrects) return laid;
  const boxCounts = new Map<string, number>();
  const sheets = paperOf(db, work, db.questions.of(workId));
  for (const page of laid.slice(sheets.length)) removePage(db, page);
  return sheets.map((sheet, place) => {
    const earlier = laid[place];
    const isSame = isDeepStrictEqual(earlier?.sheet, sheet);
    if (!isSame) removePage(db, earlier);
    const page = isSame ? earlier! : printPage(db, sheet, place + 1, workId, earlier?.pageId);
    if (!isSame && earlier) page.corrections = (earlier.corrections ?? 0) + 1;
    for (const { questionId, part, x, y, width, height } of sheet.boxes) {
      const childQuestionId = (boxCounts.get(questionId) ?? 0) + 1;
      boxCounts.set(questionId, childQuestionId);
      if (isSame) continue;
      const { subQuestions } = db.topics.get(db.questions.get(questionId).topicId);
      db.boxes.add({
        id: db.newId(),
        workId,
        questionId,
        childQuestionId,
        printedPageId: page.id,
        left: x,
        top: y,
        right: x + width,
        bottom: y + height,
        subQuestionId: part === undefined ? undefined : subQuestions[part]?.id,
      });
    }
    return page;
  });
}

import { pageKeyOf } from '@/domain/pens/maskPage';
import { paper } from '../../catalogues/paper';
import type { Sheet } from '../../drawings/sheet';
import type { Database } from '../../records/database';
import type { PrintedPage } from '../../records/printedPages';
import type { Work } from '../../records/works';
import { paperOf } from '../papers/paper';

/** Makes a sheet a page that the pen knows. `workId` is "" for a page of a book or a form. */
export const printPage = (db: Database, sheet: Sheet, pageNumber: number, workId = '', pageId = db.newPageId()) =>
  db.pages.add({ id: pageKeyOf(pageId, paper.paperTypeInt), pageId, ...paper, pageNumber, workId, sheet });

/** Gives a work its printed pages and their boxes. Those that it has stay, since strokes and marks lie on them. */
export function layWork(db: Database, work: Work): PrintedPage[] {
  const workId = work.id;
  const laid = db.pages.of(workId);
  if (laid.length > 0) return laid;
  const boxCounts = new Map<string, number>();
  return paperOf(db, work, db.questions.of(workId)).map((sheet, place) => {
    const page = printPage(db, sheet, place + 1, workId);
    for (const { questionId, part, x, y, width, height } of sheet.boxes) {
      const childQuestionId = (boxCounts.get(questionId) ?? 0) + 1;
      boxCounts.set(questionId, childQuestionId);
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

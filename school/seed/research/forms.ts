/*
 * Sets up the kinds of research record for the schools and prints the notebooks in which records
 * are written. A form describes the pages of one record; its rows are repeated, set into sheets
 * and printed as a book, which is then given to four teachers. Organs must be seeded before, since
 * the kinds are added organ by organ.
 */
import type { CommentBox } from '@/domain/research/openCourse';
import { setPages, type PaperRow } from '../../drawings/setPages';
import { ruling, type SheetBox } from '../../drawings/sheet';
import { idOf, type Database } from '../../records/database';
import type { PrintedPage } from '../../records/printedPages';
import { printBook } from '../../rules/notebooks/books';
import { giveNotebook } from '../../rules/research/notebooks';
import { organIds } from '../organs';
import { teacherId } from '../teachers';
import { past } from '../times';

export const kinds = { 公开课: 1, 听课: 2, 备课: 3, 会议: 4, 集体研修: 7 };
export type KindName = keyof typeof kinds;

/**
 * 公开课 stays at 1 and the others move up by ten: 听课 becomes 12 and 集体研修 17.
 */
const hwTypeOf = (kind: KindName) => (kind === '公开课' ? 1 : kinds[kind] + 10);

/** The heading of a page and the lines of its two parts. */
type FormPage = [heading: string, parts: Record<string, number>];

// prettier-ignore
const forms: [kind: KindName, firstPageId: number, ...pages: FormPage[]][] = [
  ['听课', 1131, ['课堂实录', { 教学过程: 14, 随堂思考: 6 }], ['课堂评价', { 优点: 10, 建议: 10 }]],
  ['备课', 1141, ['教学设计', { 目标与重难点: 14, 教学准备: 6 }], ['教学过程', { 教学环节: 14, 课后反思: 6 }]],
  ['会议', 1151, ['会议内容', { 议题与发言: 14, 出席情况: 6 }], ['会议结论', { 决定事项: 14, 后续安排: 6 }]],
  ['集体研修', 1161, ['研修内容', { 主题与发言: 14, 参加人员: 6 }], ['研修小结', { 共识: 14, 下次任务: 6 }]],
];
/**
 * At two pages a record, a book takes eight pages, which fits into the ten numbers between the
 * first pages of two forms. More than five records would run into the next form's numbers.
 */
const recordsOfForm = 4;
const boxMargin = 24;

export const formId = (kind: KindName) => idOf(`research form ${kind}`);

const rowsOf = ([heading, parts]: FormPage): PaperRow[] => [
  { is: 'heading', number: '', html: heading },
  ...Object.entries(parts).map(([html, lines], place) => ({
    is: 'question' as const,
    id: '',
    number: String(place + 1),
    html,
    lines,
  })),
];

/**
 * Reaches from the first blank to the last, so the box needs at least one. A blank at x 100 that
 * is 500 wide gives sides at 76 and 624. The top is one ruling above the first blank's y, moved
 * down by the margin.
 */
function boxAround({ blanks }: SheetBox): CommentBox {
  const { x, y, width } = blanks[0]!;
  const bottomy = blanks.at(-1)!.y + boxMargin;
  return { topx: x - boxMargin, topy: y - ruling + boxMargin, bottomx: x + width + boxMargin, bottomy };
}

/**
 * Keeps the boxes as data and draws the same rectangles on the sheet. The path starts at 0 0
 * because x and y already place its corner.
 */
function drawCommentBoxes(page: PrintedPage) {
  page.commentBoxes = page.sheet.boxes.map(boxAround);
  for (const { topx, topy, bottomx, bottomy } of page.commentBoxes)
    page.sheet.paths.push({ x: topx, y: topy, path: `M0 0H${bottomx - topx}V${bottomy - topy}H0Z` });
}

/** The schools' kinds of record, the forms that feed them, and who has those. */
export function seedForms(db: Database) {
  for (const { id: organId } of db.organs.all())
    for (const name of Object.keys(kinds) as KindName[])
      if (name !== '集体研修' || organId === organIds.first)
        db.researchKinds.add({ id: `${organId} ${name}`, organId, name, type: kinds[name], hwType: hwTypeOf(name) });

  for (const [kind, firstPageId, ...ofRecord] of forms) {
    const book = { id: formId(kind), name: `${kind}记录本`, hwType: hwTypeOf(kind), ocUseCount: ofRecord.length };
    const rows = Array.from({ length: recordsOfForm }).flatMap(() => ofRecord.flatMap(rowsOf));
    const subtitle = '课题：______________    日期：__________';
    const pages = printBook(db, book, setPages({ title: book.name, subtitle, organ: '教研记录', rows }), firstPageId);
    // The evaluation is the second page of a record, so with two pages each it falls on the even
    // numbers.
    if (kind === '听课') pages.filter(({ pageNumber }) => pageNumber % 2 === 0).forEach(drawCommentBoxes);
    for (const name of ['王芳', '刘洋', '孙国平', '林晓燕']) giveNotebook(db, teacherId(name), book.id, past(90, 10));
  }
}

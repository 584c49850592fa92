import type { MaskPageDomain } from '@/domain/pens/maskPage';
import type { PenPointData } from '@/domain/pens/pen';
import type { Point } from '@/domain/point';
import type { BoxCorners, QuestionBox } from './mark';

/** One student's boxes, under the page's `paperType`, "_" and its `pageId`. */
export type BoxesByPage = Record<string, QuestionBox[]>;

type PageName = { paperType?: string; pageId?: number | string };
const keyOf = ({ paperType, pageId }: PageName) => `${paperType}_${pageId}`;

const lengthOf = (value: unknown) => Number(value) || 0;

/** The boxes of a page that can be marked; each names its page. */
export const boxesOn = (boxes: BoxesByPage | null | undefined, page: PageName): QuestionBox[] =>
  (boxes?.[keyOf(page)] ?? [])
    .map((box) => ({
      ...box,
      pageId: Number(page.pageId),
      paperType: page.paperType,
      topx: lengthOf(box.topx),
      topy: lengthOf(box.topy),
      bottomx: lengthOf(box.bottomx),
      bottomy: lengthOf(box.bottomy),
    }))
    .filter(({ topx, topy, bottomx, bottomy }) => bottomx > topx && bottomy > topy);

/** The boxes of one question in their order, each with its page. */
export const boxesOfQuestion = (boxes: BoxesByPage | null, pages: MaskPageDomain[]): QuestionBox[] =>
  pages
    .flatMap((pageData) => boxesOn(boxes, pageData).map((box) => ({ ...box, pageData })))
    .sort((a, b) => lengthOf(a.childQuestionId) - lengthOf(b.childQuestionId));

export const allBoxes = (boxes: BoxesByPage | null | undefined) => Object.values(boxes ?? {}).flat();

/** The edges are outside. */
export const holds = ({ topx, topy, bottomx, bottomy }: BoxCorners, { x, y }: Point) =>
  topx < x && x < bottomx && topy < y && y < bottomy;

/** None where two boxes overlap. */
export function boxAt(boxes: QuestionBox[], point: Point): QuestionBox | undefined {
  const found = boxes.filter((box) => holds(box, point));
  return found.length === 1 ? found[0] : undefined;
}

/** The boxes in which the pen writes. Another print of the paper counts as the page on show. */
export function boxesUnderPen(boxes: BoxesByPage, page: MaskPageDomain, { x, y, pw, ph, pi }: PenPointData) {
  const tested = boxes[keyOf({ ...page, pageId: pi })] ?? boxes[keyOf(page)] ?? Object.values(boxes)[0] ?? [];
  const point = { x: ((page.width ?? 0) / pw) * x, y: ((page.height ?? 0) / ph) * y };
  return tested.filter((box) => holds(box, point));
}

export const savedIn = (box?: QuestionBox) => box?.userMarkDomain?.userMarkCanvasDatas ?? [];
export const answerIn = (box?: QuestionBox) => box?.userMarkDomain?.studentFlawSweeperDomain;

/** The answer in a box, if the machine has judged it. */
export function machineAnswerIn(box?: QuestionBox) {
  const answer = answerIn(box);
  return answer?.remark?.startsWith('autoCorrect') ? answer : undefined;
}

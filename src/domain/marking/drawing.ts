import type { Point } from '@/domain/point';
import { boxAt } from './boxes';
import { newComment, textWidthCal } from './comment';
import type { Frame } from './frames';
import { between, calCircle, calLine, centredIn, inView, sideIn } from './geometry';
import { newMark, noScore, type Chance, type MarkItem, type QuestionBox } from './mark';
import { isStampTool, isVerdictTool, stamps, Tool, variantOf, verdicts, verdictType } from './tools';

/** What a canvas shows. Points that come with it are in units of the view, from the page's corner. */
export interface Surface {
  frame: Frame;
  boxes: QuestionBox[];
  /** Page pixels to a unit of the view. */
  scale: number;
  /** Stamps and comments are so much larger when the screen is turned. */
  growth: number;
}

export interface Pen {
  tool: number;
  color: string;
  chance: Chance;
}

/** A finger on a box. */
export interface Touch {
  box: QuestionBox;
  /** Those inside the box, from the first on. */
  points: Point[];
  end: Point;
  isDrag: boolean;
}

const onPage = ({ x, y }: Point, scale: number) => ({ x: x * scale, y: y * scale });

/** None beside the boxes. */
export function touchAt({ boxes, scale }: Surface, point: Point): Touch | undefined {
  const box = boxAt(boxes, onPage(point, scale));
  return box && { box, points: [point], end: point, isDrag: false };
}

export function movedTo({ frame, boxes, scale }: Surface, touch: Touch, end: Point): Touch {
  if (!Number.isFinite(end.x + end.y)) return touch;
  const { box, points } = touch;
  const isInside = boxAt(boxes, onPage(end, scale))?.id === box.id;
  const isDrag = touch.isDrag || frame.isDrag(end.x - points[0]!.x, end.y - points[0]!.y);
  return { box, points: isInside ? [...points, end] : points, end, isDrag };
}

function tapMark({ frame, scale, growth }: Surface, { box, points }: Touch, { tool, color, chance }: Pen) {
  if (tool === Tool.text) {
    const comment = newComment(box, onPage(points[0]!, scale), scale, growth);
    return { ...newMark('Text', box, scale, between(points[0]!, points[0]!)), ...comment, color };
  }
  const room = inView(box, scale);
  const side = sideIn(room, frame.otherWidth * growth);
  const area = centredIn(room, points[0]!, { width: side, height: side });
  if (isVerdictTool(tool)) {
    const { isCorrect } = verdicts[tool];
    return { ...newMark('Mark', box, scale, area), type: verdictType(tool, chance), isCorrect, score: noScore };
  }
  if (!isStampTool(tool)) return undefined;
  const { type, isModel } = stamps[tool];
  const modelInfo = { isModelType: 2, isModel, questionBankTopicId: box.yqId, id: box.id };
  return { ...newMark('Mark4Rect', box, scale, area), type, color, modelInfo };
}

function dragMark({ frame, scale }: Surface, { box, points, end }: Touch, { tool, color, chance }: Pen) {
  const room = inView(box, scale);
  const start = points[0]!;
  switch (tool) {
    case Tool.line: {
      const type = variantOf('cp_icon_zhixian', 2, chance);
      return { ...newMark('MarkLine', box, scale, calLine(room, start, end)), type, color };
    }
    case Tool.ellipse: {
      const area = calCircle(room, start, end, frame.ellipseKeepsRoom);
      return { ...newMark('MarkEllipse', box, scale, area), type: variantOf('cp_icon_tuoyuan', 2, chance), color };
    }
    case Tool.rect:
      return { ...newMark('Rect', box, scale, between(start, points.at(-1)!)), color };
    case Tool.brush: {
      const point = points.map((each) => onPage(each, scale));
      return { ...newMark('Brush', box, scale, between(start, start)), point, color };
    }
  }
  return undefined;
}

/** What a touch leaves behind when the finger is lifted. */
export const markOf = (surface: Surface, touch: Touch, pen: Pen): MarkItem | undefined =>
  tapMark(surface, touch, pen) ?? (touch.isDrag ? dragMark(surface, touch, pen) : undefined);

/** A comment with another text, or with as much of its beginning as the box has room for. */
export function withText(comment: MarkItem, text: string): MarkItem {
  const { info, left, top, fontSize = 0 } = comment;
  const letters = [...text];
  const begun = (count: number) => letters.slice(0, count).join('');
  const areaOf = (count: number) => textWidthCal(info, { x: left, y: top }, begun(count), fontSize);
  // An empty text always has room.
  let [fits, tooMany] = areaOf(letters.length) ? [letters.length, letters.length + 1] : [0, letters.length];
  while (tooMany - fits > 1) {
    const middle = Math.floor((fits + tooMany) / 2);
    if (areaOf(middle)) fits = middle;
    else tooMany = middle;
  }
  return { ...comment, ...areaOf(fits), text: begun(fits) };
}

/** Shows the machine's verdict in a question's region; it is never saved. */
export function machineMark({ frame, scale, growth }: Surface, box: QuestionBox, isWrong: boolean, chance: Chance) {
  const room = inView(box, scale);
  const side = sideIn(room, frame.otherWidth * growth);
  const left = room.topx + (room.bottomx - room.topx - side) / (1.2 + chance() * 0.7);
  const top = room.topy + (room.bottomy - room.topy - side) / 4;
  const type = verdictType(isWrong ? Tool.cross : Tool.tick, chance);
  return { ...newMark('Mark', box, scale, { left, top, width: side, height: side }), type };
}

import type { Point } from '@/domain/point';
import type { MarkItem, MarkKind } from './mark';
import { lookOf } from './savedMark';
import { lineHeight, strokeWidth } from './tools';
import type { UserMarkCanvasData } from './userMark';

const placeOf = ({ info }: MarkItem, { x, y }: Point) => ({ x: x - info.topx, px: x, y: y - info.topy, py: y });

const common = (mark: MarkItem) => ({
  ...placeOf(mark, { x: mark.left, y: mark.top }),
  width: mark.width,
  height: mark.height,
  color: mark.color,
  id: mark.info.id,
  yqId: mark.info.yqId,
});

const ofKind: Record<MarkKind, (mark: MarkItem) => object> = {
  Mark: ({ type, score, isCorrect }) => ({ color: 'red', type, score, isCorrect }),
  Text: ({ text, fontSize, color }) => ({ content: text, fontSize, fontColor: color }),
  MarkLine: ({ type, scale, color }) => ({ type, proportion: 8, lineWidth: lineHeight * scale, lineColor: color }),
  MarkEllipse: ({ type, color }) => ({ type, proportion: 0.66, ellipseColor: color }),
  Brush: (mark) => ({
    px: mark.info.topx,
    py: mark.info.topy,
    width: undefined,
    height: undefined,
    lineWidth: strokeWidth,
    pointArray: (mark.point ?? []).map((point) => placeOf(mark, point)),
  }),
  Rect: () => ({ lineWidth: strokeWidth }),
  Mark4Rect: (mark) => ({ type: mark.type, rect: common(mark), modelInfo: mark.modelInfo }),
  Score: ({ score }) => ({ score }),
};

export const canvasDataOf = (mark: MarkItem): UserMarkCanvasData => ({
  className: mark.className,
  ...common(mark),
  ...ofKind[mark.className](mark),
});

/** A mark whose save has failed: perhaps only the reply was lost, and the school has it as it is now. */
export const mayBeSaved = (mark: MarkItem): MarkItem => ({
  ...mark,
  maybeSaved: [...(mark.maybeSaved ?? []), canvasDataOf(mark)],
});

/** A posted mark as the school hands it out, but for a verdict's picture. One that came from there stays as it is. */
export const asSaved = (data: UserMarkCanvasData, qbtId = data.yqId): UserMarkCanvasData => ({
  qbtId,
  fullJson: JSON.stringify(data),
  pointArrayJson: data.pointArray && JSON.stringify(data.pointArray),
  ...data,
});

const sameFields = ['className', 'type', 'x', 'y', 'width', 'content', 'score'] as const;
/** As it was posted; a school may hand it out with only a few fields beside that. */
const posted = (mark: UserMarkCanvasData): UserMarkCanvasData =>
  mark.x === undefined ? { ...mark, ...lookOf(mark) } : mark;

export function isAmong(marks: UserMarkCanvasData[], searched: UserMarkCanvasData) {
  const wanted = posted(searched);
  return marks.map(posted).some((mark) => sameFields.every((field) => mark[field] === wanted[field]));
}

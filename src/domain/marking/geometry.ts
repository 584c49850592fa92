import type { Point } from '@/domain/point';
import type { Size } from '@/domain/size';
import type { Area, BoxCorners } from './mark';
import { lineHeight } from './tools';

/** Where marks go in their box. Boxes, points and results are in units of the view, from the page's corner. */

export const inView = ({ topx, topy, bottomx, bottomy }: BoxCorners, scale: number): BoxCorners => ({
  topx: topx / scale,
  topy: topy / scale,
  bottomx: bottomx / scale,
  bottomy: bottomy / scale,
});

const widthOf = (box: BoxCorners) => box.bottomx - box.topx;
const heightOf = (box: BoxCorners) => box.bottomy - box.topy;

/** Of the largest square that the box holds, up to `largest`. */
export const sideIn = (box: BoxCorners, largest: number) =>
  Math.min(Math.trunc(widthOf(box)), Math.trunc(heightOf(box)), largest);

/** Around the touch, as far as the box allows. */
export function centredIn(box: BoxCorners, { x, y }: Point, wanted: Size): Area {
  const width = Math.min(wanted.width, Math.trunc(widthOf(box)));
  const height = Math.min(wanted.height, Math.trunc(heightOf(box)));
  const left = Math.min(Math.max(x - width / 2, box.topx), box.bottomx - width);
  const top = Math.min(Math.max(y - height / 2, box.topy), box.bottomy - height);
  return { left, top, width, height };
}

/** A square that begins at this share of the box's width and height, or else ends at its far edges. */
export function calLocation(box: BoxCorners, share: number, largest: number): Area {
  const side = sideIn(box, largest);
  const left = Math.min(box.topx + share * widthOf(box), box.bottomx - side);
  const top = Math.min(box.topy + share * heightOf(box), box.bottomy - side);
  return { left, top, width: side, height: side };
}

const fromLeft = (start: Point, end: Point): [Point, Point] => (end.x < start.x ? [end, start] : [start, end]);

/** Level, at the height of its left end. */
export function calLine(box: BoxCorners, start: Point, end: Point): Area {
  const [near, far] = fromLeft(start, end);
  const width = Math.abs(Math.min(far.x, box.bottomx) - near.x);
  return { left: near.x, top: Math.min(near.y, box.bottomy - lineHeight), width, height: lineHeight };
}

/** The frame of an ellipse hangs from the drag's left end. With `keepsRoom` half its height stays free below it. */
export function calCircle(box: BoxCorners, start: Point, end: Point, keepsRoom: boolean): Area {
  const [near, far] = fromLeft(start, end);
  const half = (far.y - near.y) / 2;
  let top = near.y;
  let bottom = Math.min(far.y, box.bottomy);
  if (keepsRoom && bottom + half > box.bottomy) {
    top = box.bottomy - 2 * half;
    bottom = box.bottomy - half;
  }
  top = Math.max(top, box.topy);
  const left = Math.max(near.x, box.topx);
  return { left, top, width: Math.abs(Math.min(far.x, box.bottomx) - left), height: Math.abs(bottom - top) };
}

export const between = (start: Point, end: Point): Area => ({
  left: Math.min(start.x, end.x),
  top: Math.min(start.y, end.y),
  width: Math.abs(end.x - start.x),
  height: Math.abs(end.y - start.y),
});

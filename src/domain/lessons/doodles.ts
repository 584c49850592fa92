import type { Point } from '@/domain/point';
import type { Size } from '@/domain/size';

export const DoodleTool = { none: -1, rectangle: 1, brush: 2 };

/** Places and lengths are fractions of the page, so that a doodle keeps its spot at every size. */
export type Doodle =
  | { className: 'Brush'; point: Point[]; color: string; width: number }
  | {
      className: 'Rect';
      pageX: number;
      pageY: number;
      rectWidth: number;
      rectHeight: number;
      color: string;
      lineWidth: number;
    };

/** A finger's way: where it came down, and all places from when it first went far enough sideways. */
export type Way = [start: Point, ...moves: Point[]];

const sideways = 10;

export const movedOn = (way: Way, point: Point): Way =>
  way.length > 1 || Math.abs(point.x - way[0].x) > sideways ? [...way, point] : way;

/** None for a finger that never went sideways. */
export function doodleOf(way: Way, tool: number, page: Size, color: string, width: number): Doodle | undefined {
  if (way.length < 2) return undefined;
  const point = way.map(({ x, y }) => ({ x: x / page.width, y: y / page.height }));
  if (tool === DoodleTool.brush) return { className: 'Brush', point, color, width };
  const from = point[0]!;
  const to = point.at(-1)!;
  return {
    className: 'Rect',
    pageX: Math.min(from.x, to.x),
    pageY: Math.min(from.y, to.y),
    rectWidth: Math.abs(to.x - from.x),
    rectHeight: Math.abs(to.y - from.y),
    color,
    lineWidth: width,
  };
}

export const pathOf = (points: Point[], { width, height }: Size) =>
  points.map(({ x, y }, place) => `${place === 0 ? 'M' : 'L'}${x * width} ${y * height}`).join(' ');

import { unitsPerMillimetre } from '@/domain/pens/stroke';
import type { Size } from '@/domain/size';
import { endOf, type StrokeRecord } from '@/platform/pen/store/strokeRecord';

/** Whatever can draw lines: a canvas, or the text of a vector path. */
export interface LinePath {
  moveTo(x: number, y: number): void;
  lineTo(x: number, y: number): void;
  quadraticCurveTo(bendX: number, bendY: number, x: number, y: number): void;
}

/** In pixels of the screen: a point this near to a way this short adds nothing to the curve, but costs time. */
const longestWay = 3;
const offTheWay = 0.25;

/** Whether the way (x, y) leads past the point (viaX, viaY), both from the same start. A turning point is never passed. */
function leadsPast(x: number, y: number, viaX: number, viaY: number): boolean {
  const way = x * x + y * y;
  const isBetween = viaX * (x - viaX) + viaY * (y - viaY) >= 0;
  return way <= longestWay ** 2 && isBetween && (viaX * y - viaY * x) ** 2 <= offTheWay ** 2 * way;
}

/** A line from a point to itself would not be drawn. */
const dot = 0.01;

/** The end of a stroke so far: from where its curve stops to its newest point. */
export interface Tip {
  record: StrokeRecord;
  fromX: number;
  fromY: number;
  x: number;
  y: number;
}

/** Gives the path that draws in the ink of a record. */
export type PathFor = (record: StrokeRecord) => LinePath;

export function traceTip({ record, fromX, fromY, x, y }: Tip, pathFor: PathFor) {
  const path = pathFor(record);
  path.moveTo(fromX, fromY);
  path.lineTo(x === fromX && y === fromY ? x + dot : x, y);
}

/**
 * Draws runs of points, in the order of writing, on a page of `size` pixels: as curves from the middle between two
 * points to the next middle, bent by the point between. How a stroke bends at its newest point is known only with the
 * next one, so each pen's tip is left to the surface, which shows it until the stroke goes on.
 */
export class Tracer {
  private readonly tipOfPen = new Map<string, Tip>();

  constructor(
    private readonly size: Size,
    /** Pixels of the screen in one of the page. */
    private readonly fineness = 1,
  ) {}

  tips = () => [...this.tipOfPen.values()];

  trace(record: StrokeRecord, pathFor: PathFor) {
    const { mac, stroke, num, pw, ph, points } = record;
    const scaleX = this.size.width / (pw * unitsPerMillimetre);
    const scaleY = this.size.height / (ph * unitsPerMillimetre);
    const { fineness } = this;
    const before = this.tipOfPen.get(mac);
    const goesOn = before?.record.stroke === stroke && endOf(before.record) === num;
    if (before && !goesOn) traceTip(before, pathFor);
    const firstX = points[0]! * scaleX;
    const firstY = points[1]! * scaleY;
    let { fromX, fromY, x, y } = goesOn ? before : { fromX: firstX, fromY: firstY, x: firstX, y: firstY };
    const path = pathFor(record);
    path.moveTo(fromX, fromY);
    const last = points.length - 2;
    for (let place = goesOn ? 0 : 2; place <= last; place += 2) {
      const nextX = points[place]! * scaleX;
      const nextY = points[place + 1]! * scaleY;
      if (place < last) {
        const wayX = points[place + 2]! * scaleX - x;
        const wayY = points[place + 3]! * scaleY - y;
        if (leadsPast(wayX * fineness, wayY * fineness, (nextX - x) * fineness, (nextY - y) * fineness)) continue;
      }
      fromX = (x + nextX) / 2;
      fromY = (y + nextY) / 2;
      path.quadraticCurveTo(x, y, fromX, fromY);
      x = nextX;
      y = nextY;
    }
    this.tipOfPen.set(mac, { record, fromX, fromY, x, y });
  }
}

/** The smallest box around the points, in hundredths of a millimetre. */
export function boxOf(records: readonly StrokeRecord[]) {
  const box = { left: Infinity, top: Infinity, right: -Infinity, bottom: -Infinity };
  for (const { points } of records) {
    for (let place = 0; place < points.length; place += 2) {
      box.left = Math.min(box.left, points[place]!);
      box.right = Math.max(box.right, points[place]!);
      box.top = Math.min(box.top, points[place + 1]!);
      box.bottom = Math.max(box.bottom, points[place + 1]!);
    }
  }
  return box;
}

/** The same writing in another place; what would lie beyond the left or upper edge ends there. */
export function shifted(record: StrokeRecord, x: number, y: number): StrokeRecord {
  const points = record.points.map((value, place) => Math.max(0, value + (place % 2 ? y : x)));
  return { ...record, points };
}

import { unitsPerMillimetre } from '@/domain/pens/stroke';
import { endOf, type StrokeRecord } from '@/platform/pen/strokeRecord';

/** Whatever can draw lines: a canvas, or the text of a vector path. */
export interface LinePath {
  moveTo(x: number, y: number): void;
  lineTo(x: number, y: number): void;
}

export interface PageSize {
  width: number;
  height: number;
}

/** Points closer together than this many pixels look like one. */
const leastStep = 0.4;
/** A line from a point to itself would not be drawn. */
const dot = 0.01;

/** Where each pen's last run ended, so that the next one of the same stroke goes on from there. */
type Ends = Map<string, { stroke: number; end: number; x: number; y: number }>;

/** Draws runs of points, in the order of writing, on a page of `size` pixels. */
export class Tracer {
  private readonly ends: Ends = new Map();

  constructor(private readonly size: PageSize) {}

  trace(record: StrokeRecord, path: LinePath) {
    const { mac, stroke, num, pw, ph, points } = record;
    const scaleX = this.size.width / (pw * unitsPerMillimetre);
    const scaleY = this.size.height / (ph * unitsPerMillimetre);
    const before = this.ends.get(mac);
    const goesOn = before?.stroke === stroke && before.end === num;
    let x = goesOn ? before.x : points[0]! * scaleX;
    let y = goesOn ? before.y : points[1]! * scaleY;
    path.moveTo(x, y);
    const last = points.length - 2;
    if (!goesOn && last === 0) path.lineTo(x + dot, y);
    for (let place = 0; place <= last; place += 2) {
      const nextX = points[place]! * scaleX;
      const nextY = points[place + 1]! * scaleY;
      if (place < last && Math.abs(nextX - x) < leastStep && Math.abs(nextY - y) < leastStep) continue;
      path.lineTo(nextX, nextY);
      x = nextX;
      y = nextY;
    }
    this.ends.set(mac, { stroke, end: endOf(record), x, y });
  }
}

/** Width of a line in millimetres: the thickness code's, scaled by the width that the user chose for all strokes. */
export const lineWidth = (thickness: number, penWidth: number) => 0.2 + 0.2 * thickness * penWidth;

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

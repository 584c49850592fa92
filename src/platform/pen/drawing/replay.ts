/*
 * Turns the time that has passed into a number of points, and draws that many more in each
 * animation frame. A frame takes the points due from next, draws them on the surface of that
 * moment and tells how far the replay is. Stopping keeps the position, so play can go on from
 * there and redraw can repeat what already stands.
 */
import { countOf, endOf, partOf, pointsIn, type StrokeRecord } from '@/platform/pen/store/strokeRecord';
import type { Surface } from './surface';

/** Writes a page's strokes again, point by point in the order of writing. */
export class Replay {
  private speed = 10;
  /** Absent while it stands still. */
  private request?: number;
  /**
   * The time up to which points have been drawn, which may lie a little before the last frame.
   */
  private lastFrame = 0;
  /** The record that is being written, and how many of its points stand. */
  private place = 0;
  private points = 0;
  /**
   * Counts over all records, while `points` starts again with each.
   */
  private done = 0;
  private readonly total: number;

  constructor(
    private readonly records: readonly StrokeRecord[],
    private readonly surface: () => Surface | undefined,
    private readonly tell: (isplay: boolean, cur: number, total: number) => void,
  ) {
    this.total = pointsIn(records);
  }

  /** `speed`: milliseconds a point. */
  play(speed: number, pause: boolean) {
    this.speed = speed;
    if (pause) this.stop();
    // While a frame is due, play changes only the speed; a second request would start a second
    // loop.
    if (pause || this.request !== undefined) return;
    // Begins anew, so the time of a pause brings no points.
    this.lastFrame = Date.now();
    this.request = requestAnimationFrame(this.frame);
  }

  stop() {
    if (this.request !== undefined) cancelAnimationFrame(this.request);
    this.request = undefined;
  }

  /** After the surface was drawn anew. */
  redraw() {
    // Undefined once every record is written.
    const current = this.records[this.place];
    this.surface()?.draw(this.records.slice(0, this.place));
    if (current && this.points > 0) this.surface()?.draw([partOf(current, current.num, current.num + this.points)]);
  }

  private readonly frame = () => {
    const now = Date.now();
    // Whole points only, and the clock moves on by just their time: at 10 milliseconds a point, a
    // frame after 16 draws one point and leaves 6 for the next.
    const points = Math.floor((now - this.lastFrame) / this.speed);
    this.lastFrame += points * this.speed;
    this.surface()?.draw(this.next(points));
    const isOver = this.done >= this.total;
    // Set before telling, because the listener may call stop, which has to find the frame that is
    // due.
    this.request = isOver ? undefined : requestAnimationFrame(this.frame);
    this.tell(!isOver, this.done, this.total);
  };

  /**
   * Can cross several records: 35 points due at the start of records of 30, 1 and 69 give three
   * parts, of 30, 1 and 4.
   */
  private next(points: number): StrokeRecord[] {
    const parts: StrokeRecord[] = [];
    for (let left = points; left > 0 && this.place < this.records.length;) {
      const record = this.records[this.place]!;
      const from = record.num + this.points;
      const end = Math.min(from + left, endOf(record));
      parts.push(partOf(record, from, end));
      left -= end - from;
      this.done += end - from;
      this.points += end - from;
      if (this.points < countOf(record)) continue;
      this.place++;
      this.points = 0;
    }
    return parts;
  }
}

import { pagePixelsPerMillimetre } from '@/domain/pens/maskPage';
import { unitsPerMillimetre } from '@/domain/pens/stroke';
import type { Point } from '@/domain/point';
import type { PageViewInputs } from '@/platform/pen/pointCanvas';
import { countOf, type PageOfWriter, type StrokeRecord } from '@/platform/pen/store/strokeRecord';
import { boxOf, shifted } from './geometry';

/**
 * Live writing that belongs to the question on show though it was written elsewhere: on another print of the page, on a
 * page for joined writing, or beyond the question's box. Lengths in millimetres, points in their hundredths.
 */
export class Joining {
  /** Where joined writing goes on; absent: it stays where it was written. */
  private origin?: Point;
  private source?: { page: string; start: Point };
  /** Strokes that began in the question's box. */
  private readonly strokes = new Set<string>();
  private reach: Point = { x: 0, y: 0 };

  joinAt(x: number, y: number) {
    this.origin = x < 0 || y < 0 ? undefined : { x, y };
    this.source = undefined;
  }

  joins = (record: StrokeRecord, page: PageOfWriter, { expandPageIds = [], addSamePaperTypePoint }: PageViewInputs) =>
    record.owner === page.owner &&
    (expandPageIds.some((id) => Number(id) === record.pi) || (!!addSamePaperTypePoint && record.pt === page.pt));

  /** Its place on the page on show. */
  placed(record: StrokeRecord, { resetPoint }: PageViewInputs): StrokeRecord {
    if (!this.origin) return record;
    const page = `${record.pi}-${record.pt}`;
    if (this.source?.page !== page) {
      this.source = { page, start: { x: record.points[0]!, y: record.points[1]! } };
      this.origin = resetPoint ?? this.origin;
    }
    const { start } = this.source;
    return shifted(
      record,
      Math.round(this.origin.x * unitsPerMillimetre) - start.x,
      Math.round(this.origin.y * unitsPerMillimetre) - start.y,
    );
  }

  /** How far the question's writing reaches when these points take it further. */
  reached(records: readonly StrokeRecord[], { range }: PageViewInputs): Point | undefined {
    if (!range) return undefined;
    const ofQuestion = records.filter((record) => this.belongs(record, range));
    if (ofQuestion.length === 0) return undefined;
    const { right, bottom } = boxOf(ofQuestion);
    const next = {
      x: Math.max(this.reach.x, right / unitsPerMillimetre),
      y: Math.max(this.reach.y, bottom / unitsPerMillimetre),
    };
    const isFurther = next.x > this.reach.x || next.y > this.reach.y;
    this.reach = next;
    return isFurther ? next : undefined;
  }

  private belongs(record: StrokeRecord, range: NonNullable<PageViewInputs['range']>): boolean {
    if (this.origin || countOf(record) === 0) return !!this.origin;
    const name = `${record.mac} ${record.stroke}`;
    if (this.strokes.has(name)) return true;
    const inPixels = (length: number) => (length / unitsPerMillimetre) * pagePixelsPerMillimetre;
    const x = inPixels(record.points[0]!);
    const y = inPixels(record.points[1]!);
    const isInside = x >= range.topx && x <= range.bottomx && y >= range.topy && y <= range.bottomy;
    if (isInside) this.strokes.add(name);
    return isInside;
  }
}

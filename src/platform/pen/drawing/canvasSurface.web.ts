import { fcColors, inkRow, lineWidth } from '@/domain/pens/ink';
import type { Size } from '@/domain/size';
import type { StrokeRecord } from '@/platform/pen/store/strokeRecord';
import { Tracer, traceTip, type PathFor, type Tip } from './geometry';
import type { Surface } from './surface';

type Context = CanvasRenderingContext2D | OffscreenCanvasRenderingContext2D;

/** Browsers draw a long path more slowly than several short ones. */
const mostPoints = 100;

/** Draws straight into the canvas's bitmap: a stroke costs time once, however many there are. */
export class CanvasSurface implements Surface {
  private tracer: Tracer;
  /** What lies under the strokes' tips, to be put back before they go on. */
  private covered: { pixels: ImageData; left: number; top: number }[] = [];
  /** Of the path that is not stroked yet; no ink: there is none. */
  private ink = '';
  private points = 0;

  constructor(
    private readonly context: Context,
    private readonly size: Size,
    private readonly penWidth: number,
  ) {
    this.tracer = new Tracer(size);
    context.lineCap = 'round';
    context.lineJoin = 'round';
  }

  clear() {
    this.context.clearRect(0, 0, this.size.width, this.size.height);
    this.tracer = new Tracer(this.size);
    this.covered = [];
  }

  draw(records: readonly StrokeRecord[]) {
    if (records.length === 0) return;
    for (const { pixels, left, top } of this.covered) this.context.putImageData(pixels, left, top);
    for (const record of records) {
      this.tracer.trace(record, this.pathFor);
      this.points += record.points.length / 2;
    }
    this.stroke();
    const tips = this.tracer.tips();
    this.covered = tips.map((tip) => this.under(tip));
    for (const tip of tips) traceTip(tip, this.pathFor);
    this.stroke();
  }

  private readonly pathFor: PathFor = (record) => {
    const { context } = this;
    const ink = `${record.tk} ${record.fc}`;
    if (ink === this.ink && this.points < mostPoints) return context;
    this.stroke();
    context.beginPath();
    context.strokeStyle = fcColors[inkRow(record.fc)]!;
    context.lineWidth = this.widthOf(record);
    this.ink = ink;
    return context;
  };

  private stroke() {
    if (this.ink) this.context.stroke();
    this.ink = '';
    this.points = 0;
  }

  private under({ record, fromX, fromY, x, y }: Tip) {
    const margin = Math.ceil(this.widthOf(record)) + 2;
    const left = Math.floor(Math.min(fromX, x)) - margin;
    const top = Math.floor(Math.min(fromY, y)) - margin;
    const width = Math.abs(x - fromX) + 2 * margin;
    const height = Math.abs(y - fromY) + 2 * margin;
    return { pixels: this.context.getImageData(left, top, Math.ceil(width), Math.ceil(height)), left, top };
  }

  private widthOf({ tk, pw }: StrokeRecord) {
    return (lineWidth(tk, this.penWidth) * this.size.width) / pw;
  }
}

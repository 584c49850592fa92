import { fcColors, inkRow, tkWidths } from '@/domain/pens/ink';
import type { StrokeRecord } from '@/platform/pen/strokeRecord';
import { lineWidth, Tracer, type PageSize } from './geometry';
import type { Surface } from './surface';

type Context = CanvasRenderingContext2D | OffscreenCanvasRenderingContext2D;

/** Browsers draw a long path more slowly than several short ones. */
const mostPoints = 100;

/** Draws straight into the canvas's bitmap: a stroke costs time once, however many there are. */
export class CanvasSurface implements Surface {
  private tracer: Tracer;

  constructor(
    private readonly context: Context,
    private readonly size: PageSize,
    private readonly penWidth: number,
  ) {
    this.tracer = new Tracer(size);
    context.lineCap = 'round';
    context.lineJoin = 'round';
  }

  clear() {
    this.context.clearRect(0, 0, this.size.width, this.size.height);
    this.tracer = new Tracer(this.size);
  }

  draw(records: readonly StrokeRecord[]) {
    const { context } = this;
    let ink = '';
    let points = 0;
    for (const record of records) {
      const next = `${record.tk} ${record.fc}`;
      if (next !== ink || points >= mostPoints) {
        if (ink) context.stroke();
        context.beginPath();
        context.strokeStyle = fcColors[inkRow(record.fc)]!;
        context.lineWidth = this.widthOf(record);
        ink = next;
        points = 0;
      }
      this.tracer.trace(record, context);
      points += record.points.length / 2;
    }
    if (ink) context.stroke();
  }

  private widthOf({ tk, pw }: StrokeRecord) {
    return (lineWidth(tkWidths[inkRow(tk)]!, this.penWidth) * this.size.width) / pw;
  }
}

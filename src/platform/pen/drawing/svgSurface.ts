import { fcColors, inkRow, tkWidths } from '@/domain/pens/ink';
import type { StrokeRecord } from '@/platform/pen/strokeRecord';
import { lineWidth, Tracer, type LinePath, type PageSize } from './geometry';
import type { Surface } from './surface';

export interface InkPath {
  d: string;
  stroke: string;
  strokeWidth: number;
}

/** Only the last path grows; the others stay as they are. */
const longestPath = 20_000;

/** Writing as vector paths, for phones whose host has no page view of its own. */
export class SvgSurface implements Surface {
  private paths: InkPath[] = [];
  private tracer: Tracer;

  constructor(
    private readonly size: PageSize,
    private readonly penWidth: number,
    private readonly show: (paths: readonly InkPath[]) => void,
  ) {
    this.tracer = new Tracer(size);
  }

  clear() {
    this.paths = [];
    this.tracer = new Tracer(this.size);
    this.show([]);
  }

  draw(records: readonly StrokeRecord[]) {
    const paths = [...this.paths];
    for (const record of records) {
      const stroke = fcColors[inkRow(record.fc)]!;
      const width = lineWidth(tkWidths[inkRow(record.tk)]!, this.penWidth);
      const strokeWidth = (width * this.size.width) / record.pw;
      const last = paths.at(-1);
      const goesOn = last?.stroke === stroke && last.strokeWidth === strokeWidth && last.d.length < longestPath;
      const path = { d: (goesOn ? last.d : '') + this.textOf(record), stroke, strokeWidth };
      if (goesOn) paths[paths.length - 1] = path;
      else paths.push(path);
    }
    this.paths = paths;
    this.show(paths);
  }

  private textOf(record: StrokeRecord): string {
    let text = '';
    const path: LinePath = {
      moveTo: (x, y) => void (text += `M${x.toFixed(2)} ${y.toFixed(2)}`),
      lineTo: (x, y) => void (text += `L${x.toFixed(2)} ${y.toFixed(2)}`),
    };
    this.tracer.trace(record, path);
    return text;
  }
}

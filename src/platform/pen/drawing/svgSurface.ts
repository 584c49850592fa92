import { PixelRatio } from 'react-native';
import { fcColors, inkRow, lineWidth } from '@/domain/pens/ink';
import type { Size } from '@/domain/size';
import type { StrokeRecord } from '@/platform/pen/store/strokeRecord';
import { Tracer, traceTip, type LinePath } from './geometry';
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
    private readonly size: Size,
    private readonly penWidth: number,
    private readonly show: (paths: readonly InkPath[]) => void,
  ) {
    this.tracer = new Tracer(size, PixelRatio.get());
  }

  clear() {
    this.paths = [];
    this.tracer = new Tracer(this.size, PixelRatio.get());
    this.show([]);
  }

  draw(records: readonly StrokeRecord[]) {
    for (const record of records) this.tracer.trace(record, (inked) => this.pathIn(this.paths, inked));
    const tips: InkPath[] = [];
    for (const tip of this.tracer.tips()) traceTip(tip, (inked) => this.pathIn(tips, inked));
    this.show([...this.paths, ...tips]);
  }

  /** Goes on with the last of the paths where that has the record's ink. */
  private pathIn(paths: InkPath[], { tk, fc, pw }: StrokeRecord): LinePath {
    const stroke = fcColors[inkRow(fc)]!;
    const strokeWidth = (lineWidth(tk, this.penWidth) * this.size.width) / pw;
    const last = paths.at(-1);
    const goesOn = last?.stroke === stroke && last.strokeWidth === strokeWidth && last.d.length < longestPath;
    const path = { d: goesOn ? paths.pop()!.d : '', stroke, strokeWidth };
    paths.push(path);
    const step =
      (command: string) =>
      (...lengths: number[]) =>
        void (path.d += command + lengths.map((length) => length.toFixed(2)).join(' '));
    return { moveTo: step('M'), lineTo: step('L'), quadraticCurveTo: step('Q') };
  }
}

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
  /** Around all its points, on the page. */
  left: number;
  top: number;
  right: number;
  bottom: number;
}

/** A picture of vector paths is painted anew as a whole when one of them changes: so the two are shown apart. */
export interface ShownInk {
  /** Another list only when a path has joined it. */
  finished: readonly InkPath[];
  /** The last path and the strokes' tips, which change with every point. */
  growing: readonly InkPath[];
}

/** Some seconds of writing. */
const longestPath = 20_000;

/** Writing as vector paths, for phones whose host has no page view of its own. */
export class SvgSurface implements Surface {
  private paths: InkPath[] = [];
  private finished: readonly InkPath[] = [];
  private tracer: Tracer;

  constructor(
    private readonly size: Size,
    private readonly penWidth: number,
    private readonly show: (ink: ShownInk) => void,
  ) {
    this.tracer = new Tracer(size, PixelRatio.get());
  }

  clear() {
    this.paths = [];
    this.finished = [];
    this.tracer = new Tracer(this.size, PixelRatio.get());
    this.show({ finished: [], growing: [] });
  }

  draw(records: readonly StrokeRecord[]) {
    for (const record of records) this.tracer.trace(record, (inked) => this.pathIn(this.paths, inked));
    const growing = this.paths.slice(-1);
    if (this.paths.length - growing.length > this.finished.length) this.finished = this.paths.slice(0, -1);
    const tips: InkPath[] = [];
    for (const tip of this.tracer.tips()) traceTip(tip, (inked) => this.pathIn(tips, inked));
    this.show({ finished: this.finished, growing: [...growing, ...tips] });
  }

  /** Goes on with the last of the paths where that has the record's ink. */
  private pathIn(paths: InkPath[], { tk, fc, pw }: StrokeRecord): LinePath {
    const stroke = fcColors[inkRow(fc)]!;
    const strokeWidth = (lineWidth(tk, this.penWidth) * this.size.width) / pw;
    const last = paths.at(-1);
    const goesOn = last?.stroke === stroke && last.strokeWidth === strokeWidth && last.d.length < longestPath;
    const path = goesOn
      ? { ...paths.pop()! }
      : { d: '', stroke, strokeWidth, left: Infinity, top: Infinity, right: -Infinity, bottom: -Infinity };
    paths.push(path);
    const step =
      (command: string) =>
      (...lengths: number[]) => {
        path.d += command + lengths.map((length) => length.toFixed(2)).join(' ');
        for (let place = 0; place < lengths.length; place += 2) {
          const x = lengths[place]!;
          const y = lengths[place + 1]!;
          // Without a call for each of a page's many thousand points.
          if (x < path.left) path.left = x;
          if (x > path.right) path.right = x;
          if (y < path.top) path.top = y;
          if (y > path.bottom) path.bottom = y;
        }
      };
    return { moveTo: step('M'), lineTo: step('L'), quadraticCurveTo: step('Q') };
  }
}

import type { PaperPoint } from './order';

const lineHeight = 9;
const [left, right, top, bottom] = [25, 185, 50, 270];
const pointsPerStroke = 60;

/** Lines of something that looks like handwriting, stroke by stroke, until all points are used up. */
export function* homework(points: number): Generator<PaperPoint[]> {
  let [x, y] = [left, top];
  for (let rest = points; rest > 0; rest -= pointsPerStroke) {
    const stroke: PaperPoint[] = [];
    for (let place = 0; place < Math.min(pointsPerStroke, rest); place++) {
      const turn = (place / pointsPerStroke) * Math.PI * 4;
      stroke.push([x + place / 12 + Math.sin(turn) * 1.2, y + Math.cos(turn * 1.5) * 2.4]);
    }
    yield stroke;
    x += 7;
    if (x > right) [x, y] = [left, y + lineHeight > bottom ? top : y + lineHeight];
  }
}

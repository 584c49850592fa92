import { pagePixelsPerMillimetre } from '@/domain/pens/maskPage';
import { ruling } from '../drawings/worksheet';
import type { PaperPoint } from './order';

const [left, right, bottom] = [25, 185, 275];
/** In the lower part of the page most sheets leave room. */
const lowerPart = 205;
const lineHeight = ruling / pagePixelsPerMillimetre;
const pointsPerStroke = 60;

/** Bends of one stroke: no two neighbours look alike. */
const shape = (place: number, stroke: number): PaperPoint => {
  const turn = place * (1.6 + (stroke % 5) * 0.55) * Math.PI;
  const lean = Math.sin(stroke * 2.4);
  return [place * 4.5 + Math.sin(turn + stroke) * 1.3, Math.cos(turn * (1 + lean / 4)) * 2.2 + lean * place * 1.4];
};

/** Lines of something that looks like handwriting from `top` on, stroke by stroke, until all points are used up. */
export function* homework(points: number, top = lowerPart): Generator<PaperPoint[]> {
  let [x, y] = [left, top];
  for (let written = 0; written < points; written += pointsPerStroke) {
    const stroke = written / pointsPerStroke;
    const length = Math.min(pointsPerStroke, points - written);
    yield Array.from({ length }, (_, point): PaperPoint => {
      const [across, down] = shape(point / pointsPerStroke, stroke);
      return [x + across, y + down];
    });
    x += stroke % 4 === 3 ? 9 : 5.5;
    if (x > right) [x, y] = [left, y + lineHeight > bottom ? top : y + lineHeight];
  }
}

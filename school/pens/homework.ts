import type { PaperPoint } from '../drawings/paperPoint';
import { ruling } from '../drawings/sheet';
import { handwrite } from './handwriting';

const answer = [
  '解：设这个数为 x，根据题意得',
  'x² - 6x + 5 = 0',
  '(x - 1)(x - 5) = 0',
  '所以 x₁ = 1，x₂ = 5',
  '经检验，两个解都符合题意。',
  '答：这个数是1或5。',
];

/** In the lower part of the page most sheets leave room. */
const lines = answer.map((_, place) => ({ x: 280, y: 2480 + place * ruling, width: 1900 }));

/** A worked answer, stroke by stroke, written over and over until all points are used up. */
export function* homework(points: number): Generator<PaperPoint[]> {
  const strokes = handwrite('desk', answer.join('\n'), lines);
  for (let [left, place] = [points, 0]; left > 0; place++) {
    const stroke = strokes[place % strokes.length]!.slice(0, left);
    left -= stroke.length;
    yield stroke;
  }
}

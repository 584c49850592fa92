/*
 * Turns a number into pen strokes in millimetres, digit by digit from a fixed start on the page.
 */
import { type PaperPoint } from './paperPoint';

/** Strokes of each digit on a grid of 4 by 6. */
// prettier-ignore
const shapes: Record<string, PaperPoint[][]> = {
  0: [[[2, 0], [0, 2], [0, 4], [2, 6], [4, 4], [4, 2], [2, 0]]],
  1: [[[1, 1], [2, 0], [2, 6]]],
  2: [[[0, 1], [2, 0], [4, 1], [4, 2], [0, 6], [4, 6]]],
  3: [[[0, 1], [2, 0], [4, 1], [2, 3], [4, 4], [2, 6], [0, 5]]],
  4: [[[3, 6], [3, 0], [0, 4], [4, 4]]],
  5: [[[1, 0], [0, 3], [3, 2], [4, 4], [2, 6], [0, 5]], [[1, 0], [4, 0]]],
  6: [[[3, 0], [0, 3], [0, 5], [2, 6], [4, 5], [3, 3], [0, 4]]],
  7: [[[0, 0], [4, 0], [1, 6]]],
  8: [[[2, 3], [0, 1], [2, 0], [4, 1], [0, 5], [2, 6], [4, 5], [2, 3]]],
  9: [[[4, 1], [2, 0], [0, 1], [1, 3], [4, 2], [4, 1], [3, 6]]],
};
/**
 * A digit is thus 8 wide and 12 high, and a `distance` of 12 leaves 4 between neighbours.
 */
const millimetresPerStep = 2;
const distance = 12;
const start: PaperPoint = [30, 40];

/**
 * In "12" the 2 has place 1, so its first point [0, 1] lands at [42, 42]. A character without a
 * shape gives no strokes but keeps its place.
 */
export const strokesOfNumber = (number: string): PaperPoint[][] =>
  [...number].flatMap((digit, place) =>
    (shapes[digit] ?? []).map((stroke) =>
      stroke.map(([x, y]): PaperPoint => [
        start[0] + place * distance + x * millimetresPerStep,
        start[1] + y * millimetresPerStep,
      ]),
    ),
  );

/*
 * Draws much writing on an SvgSurface and then adds to it in small steps, to check that the
 * finished list stays the very same object until a path joins it.
 */
import { writingOf } from '@/platform/pen/store/testWriting';
import { SvgSurface, type ShownInk } from './svgSurface';

/** Curves far enough from a straight line that no point is left out. */
const essay = Array.from({ length: 200 }, (_, stroke) =>
  writingOf(1 + stroke * 100, 100, {
    points: Uint16Array.from({ length: 200 }, (_, place) => 1000 + stroke * 50 + ((place * 7919) % 900)),
  }),
);

test('a point more leaves the finished writing as it is, until the growing path joins it', () => {
  let shown!: ShownInk;
  const surface = new SvgSurface({ width: 390, height: 552 }, 1, (ink) => (shown = ink));
  surface.draw(essay);
  // The 200 strokes of 100 points take the numbers 1 to 20,000.
  let next = 20_001;
  surface.draw([writingOf(next++, 1)]);
  const before = shown.finished;
  expect(before.length).toBeGreaterThan(10);

  surface.draw([writingOf(next++, 1)]);
  // Compares the lists themselves: an equal copy would count as a change.
  expect(shown.finished === before).toBe(true);
  expect(shown.growing.length).toBeLessThanOrEqual(3);

  // Repeats one stroke under new numbers until the last path is too long to go on and a new one
  // begins.
  while (shown.finished === before) surface.draw([{ ...essay[0]!, num: (next += 100) }]);
  expect(shown.finished).toHaveLength(before.length + 1);
  expect(before.every((path, place) => path === shown.finished[place])).toBe(true);
});

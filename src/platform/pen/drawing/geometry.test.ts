/*
 * Checks which path steps stroke records turn into, and where joined writing lands. `drawn` feeds
 * records one by one to a surface and cuts its last text into steps, so that writing that came in
 * parts can be compared with the whole. The page has 2 pixels per millimetre: a point at 1000 lies
 * at pixel 20.
 */
import { partOf, type StrokeRecord } from '@/platform/pen/store/strokeRecord';
import { writingOf } from '@/platform/pen/store/testWriting';
import { Joining } from './joining';
import { SvgSurface } from './svgSurface';

/** The steps of the path after each record was drawn by itself, in whole pixels. */
function drawn(...records: StrokeRecord[]) {
  let text = '';
  const surface = new SvgSurface({ width: 420, height: 594 }, 1, ({ finished, growing }) => {
    text = [...finished, ...growing].map(({ d }) => d).join('');
  });
  records.forEach((record) => surface.draw([record]));
  return text.replace(/[\d.]+/g, (length) => Number(length).toFixed(0)).split(/(?=[MLQ])/);
}
/**
 * A part that goes on begins with a move, which leaves no ink and would spoil the comparison with
 * the whole.
 */
const inked = (steps: string[]) => steps.filter((step) => !step.startsWith('M'));

const stroke = writingOf(1, 3, { points: Uint16Array.from([1000, 2000, 2000, 2000, 3000, 4000]) });

test('a stroke is a curve through the midpoints, from its first point to its newest', () => {
  expect(drawn(stroke)).toEqual(['M20 40', 'Q20 40 30 40', 'Q40 40 50 60', 'M50 60', 'L60 80']);
  expect(inked(drawn(partOf(stroke, 1, 2)))).toEqual(['L20 40']);
});

test('a stroke that arrives in parts looks like the whole, and two strokes have a gap', () => {
  const first = partOf(stroke, 1, 3);
  const rest = partOf(stroke, 3);
  expect(inked(drawn(partOf(stroke, 1, 2), partOf(stroke, 2, 3), rest))).toEqual(inked(drawn(stroke)));
  // Another stroke number ends the first stroke at 40 40 and leaves `rest` a dot at 60 80.
  expect(inked(drawn(first, { ...rest, stroke: 3 }))).toEqual(['Q20 40 30 40', 'L40 40', 'L60 80']);
  // Tips are kept by pen, so another pen's writing in between doesn't break the curve.
  expect(drawn(first, writingOf(50, 1, { mac: 'other' }), rest).join('')).toContain('M30 40Q40 40 50 60');
});

test('points that fall on one pixel are left out, the end never', () => {
  const dense = writingOf(1, 1000, { points: Uint16Array.from({ length: 2000 }, (_, i) => 1000 + Math.floor(i / 2)) });
  const lines = drawn(dense);
  expect(lines.length).toBeLessThan(70);
  expect(lines.at(-1)).toBe('L40 40');
});

test('the point at which a stroke turns back is never left out', () => {
  // In pixels 20, 21, 22 and 20.8: 21 lies on the way to 22 and is left out, while 22 is the
  // turning point.
  const hook = writingOf(1, 4, { points: Uint16Array.from([1000, 1000, 1050, 1000, 1100, 1000, 1040, 1000]) });
  expect(inked(drawn(hook))).toEqual(['Q20 20 21 20', 'Q22 20 21 20', 'L21 20']);
});

test('joined writing goes on below the question, as it was written from its first point', () => {
  const joining = new Joining();
  const inputs = { range: { topx: 0, topy: 0, bottomx: 500, bottomy: 500 } } as Parameters<Joining['reached']>[1];
  const away = writingOf(1, 2, { pi: 9, points: Uint16Array.from([5000, 6000, 5200, 6300]) });
  expect(joining.placed(away, inputs)).toBe(away);
  joining.joinAt(13, 42);
  const placed = joining.placed(away, inputs);
  // The first point moves to 13 and 42 millimetres; the second keeps its distance of 200 and 300
  // from it.
  expect([...placed.points]).toEqual([1300, 4200, 1500, 4500]);
  expect(joining.reached([placed], inputs)).toEqual({ x: 15, y: 45 });
  // The reach is remembered, so the same writing takes it no further.
  expect(joining.reached([placed], inputs)).toBeUndefined();
});

import { partOf } from '@/platform/pen/strokeRecord';
import { writingOf } from '@/platform/pen/testWriting';
import { Tracer, type LinePath } from './geometry';
import { Joining } from './joining';

function drawn(...records: Parameters<Tracer['trace']>[0][]) {
  const lines: string[] = [];
  const path: LinePath = {
    moveTo: (x, y) => void lines.push(`M${Math.round(x)} ${Math.round(y)}`),
    lineTo: (x, y) => void lines.push(`L${Math.round(x)} ${Math.round(y)}`),
  };
  const tracer = new Tracer({ width: 420, height: 594 });
  records.forEach((record) => tracer.trace(record, path));
  return lines;
}

const stroke = writingOf(1, 3, { points: Uint16Array.from([1000, 2000, 2000, 2000, 3000, 4000]) });

test('millimetres become pixels of the page', () => {
  expect(drawn(stroke)).toEqual(['M20 40', 'L40 40', 'L60 80']);
});

test('a stroke that arrives in parts has no gap, and two strokes have one', () => {
  const [first, rest] = [partOf(stroke, 1, 3), partOf(stroke, 3)];
  expect(drawn(first, rest).slice(-2)).toEqual(['M40 40', 'L60 80']);
  expect(drawn(first, { ...rest, stroke: 3 }).slice(-3)[0]).toBe('M60 80');
  expect(drawn(first, writingOf(50, 1, { mac: 'other' }), rest).slice(-2)).toEqual(['M40 40', 'L60 80']);
});

test('points that fall on one pixel are left out, the end never', () => {
  const dense = writingOf(1, 1000, { points: Uint16Array.from({ length: 2000 }, (_, i) => 1000 + Math.floor(i / 2)) });
  const lines = drawn(dense);
  expect(lines.length).toBeLessThan(70);
  expect(lines.at(-1)).toBe('L40 40');
});

test('joined writing goes on below the question, as it was written from its first point', () => {
  const joining = new Joining();
  const inputs = { range: { topx: 0, topy: 0, bottomx: 500, bottomy: 500 } } as Parameters<Joining['reached']>[1];
  const away = writingOf(1, 2, { pi: 9, points: Uint16Array.from([5000, 6000, 5200, 6300]) });
  expect(joining.placed(away, inputs)).toBe(away);
  joining.joinAt(13, 42);
  const placed = joining.placed(away, inputs);
  expect([...placed.points]).toEqual([1300, 4200, 1500, 4500]);
  expect(joining.reached([placed], inputs)).toEqual({ x: 15, y: 45 });
  expect(joining.reached([placed], inputs)).toBeUndefined();
});

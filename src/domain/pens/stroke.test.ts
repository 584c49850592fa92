/*
 * Checks three things that handing on pen writing rests on: sets of point numbers, the packed text
 * of points, and the reading of uploaded forms.
 */
import { lacking, numbersOf, withNumbers, type NumberSet } from '@/domain/pens/numberSet';
import { packPoints, strokeFormOf, unpackPoints } from './stroke';

test('number sets agree with sets of single numbers', () => {
  // Each row runs from its first number to before its second. [8, 10] only touches [5, 8], and [9,
  // 21] closes the gap up to [20, 22].
  const rows = [
    [5, 8],
    [20, 22],
    [8, 10],
    [1, 2],
    [9, 21],
    [30, 31],
    [2, 3],
  ] as const;
  let set: NumberSet = [];
  const single = new Set<number>();
  for (const [from, end] of rows) {
    const before = new Set(single);
    // This has to be asked before the row is added, or nothing would be missing. For [9, 21], 9
    // and 20 are held already, so 10 to 19 are expected.
    const missing = lacking(set, from, end).flatMap(([start, stop]) =>
      Array.from({ length: stop - start }, (_, i) => start + i),
    );
    const expected = Array.from({ length: end - from }, (_, i) => from + i).filter((number) => !before.has(number));
    expect(missing).toEqual(expected);
    for (let number = from; number < end; number++) single.add(number);
    set = withNumbers(set, from, end);
  }
  expect(set).toEqual([1, 3, 5, 22, 30, 31]);
  expect(numbersOf(rows)).toEqual(set);
});

test('points survive packing', () => {
  const points = Uint16Array.from([1200, 3400, 1205, 3398, 0, 65535]);
  // The last pair holds the ends of the 16-bit range: 0 - 1205 and 65535 - 3398.
  expect(packPoints(points)).toBe('1200_3400_5_-2_-1205_62137');
  expect(unpackPoints(packPoints(points))).toEqual(points);
});

const run = {
  mac: 'AA',
  num: '7',
  stroke: '7',
  time: '1',
  pi: '1203',
  pt: '5',
  pw: '210',
  ph: '297',
  tk: '1',
  fc: '1',
  ig: '0',
  points: '1_2',
};

test('a form becomes writing with numbers, or is refused', () => {
  const form = strokeFormOf({ userOrStudentId: '7', studentStrokes: [run] });
  expect(form.studentStrokes[0]).toMatchObject({ num: 7, pi: 1203, points: '1_2' });
  // In turn: an x without its y, no points, a number that becomes NaN, and no pen.
  for (const wrong of [{ points: '1_2_3' }, { points: '' }, { num: 'x' }, { mac: '' }]) {
    expect(() => strokeFormOf({ userOrStudentId: '7', studentStrokes: [{ ...run, ...wrong }] })).toThrow();
  }
});

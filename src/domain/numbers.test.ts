/*
 * Pins rounding and cutting off where binary fractions or halves could mislead them.
 */
import { rounded, sequence, wholePercent } from './numbers';

test('a fraction is cut off to a whole percent', () => {
  expect([0.29, 0.57, 0.999, 1, 0.417].map(wholePercent)).toEqual([29, 57, 99, 100, 41]);
});

test('the average of a class of 40 is rounded as by hand', () => {
  // Whole numbers until the last division: 3999 points give floor(19996 / 2) = 9998, so 99.98.
  const byHand = (points: number) => Math.floor((points * 5 + 1) / 2) / 100;
  expect(sequence(4001).filter((points) => rounded(points / 40, 2) !== byHand(points))).toEqual([]);
  expect([rounded(0.125, 2), rounded(-0.125, 2)]).toEqual([0.13, -0.13]);
});

/*
 * Builds stroke records for tests, with fixed pen and page values that a test overrides through
 * `given`. Coordinates count up from the number: writingOf(5, 2) holds 1005 to 1008.
 */
import type { StrokeRecord } from './strokeRecord';

/** A stroke of `count` points for tests. */
export const writingOf = (num: number, count: number, given: Partial<StrokeRecord> = {}): StrokeRecord => ({
  mac: 'AA:BB:CC:00:00:01',
  num,
  stroke: num,
  time: num,
  pi: 1203,
  pt: 5,
  pw: 210,
  ph: 297,
  tk: 1,
  fc: 1,
  ig: 0,
  owner: 'child',
  sent: 0,
  waiting: 'parent',
  points: Uint16Array.from({ length: count * 2 }, (_, place) => 1000 + num + place),
  ...given,
});

/**
 * Nothing is left to send, unless `given` says otherwise.
 */
export const fromSchool = (num: number, count: number, given: Partial<StrokeRecord> = {}) =>
  writingOf(num, count, { sent: count, waiting: undefined, ...given });

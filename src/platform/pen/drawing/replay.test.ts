/*
 * Runs a replay on a false clock and compares the numbers of the drawn points with those of the
 * records, through a pause, a redraw and a change of speed.
 */
import { endOf, type StrokeRecord } from '@/platform/pen/store/strokeRecord';
import { writingOf } from '@/platform/pen/store/testWriting';
import { Replay } from './replay';

const numbersIn = (records: readonly StrokeRecord[]) =>
  records.flatMap((record) => Array.from({ length: endOf(record) - record.num }, (_, place) => record.num + place));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a replay draws every point once and in order, at its speed, and stands still in a pause', () => {
  // 30, 1 and 69 points make 100, so the pause at 40 falls nine points into the third record.
  const records = [writingOf(1, 30), writingOf(100, 1), writingOf(200, 69)];
  let drawn: number[] = [];
  const surface = { clear: () => undefined, draw: (parts: readonly StrokeRecord[]) => drawn.push(...numbersIn(parts)) };
  const tell = jest.fn();
  const replay = new Replay(records, () => surface, tell);

  replay.play(10, false);
  // 400 milliseconds at 10 a point make 40 points; the 5000 of the pause must add none.
  jest.advanceTimersByTime(400);
  replay.play(10, true);
  jest.advanceTimersByTime(5000);
  expect(tell).toHaveBeenLastCalledWith(true, 40, 100);
  drawn = [];
  replay.redraw();
  expect(drawn).toEqual(numbersIn(records).slice(0, 40));

  replay.play(5, false);
  // The 60 points left need 300 milliseconds at 5 a point; the rest leaves room for the last
  // frame.
  jest.advanceTimersByTime(320);
  expect(drawn).toEqual(numbersIn(records));
  expect(tell).toHaveBeenLastCalledWith(false, 100, 100);
});

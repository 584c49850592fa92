/*
 * Checks choosing days by taps, marking and bounding the range, and laying out a month, all
 * against a fixed day.
 */
import { monthGrid, monthSoFar, rangeAfterTap, rangeBounds, rangeMarks } from './calendar';

/**
 * Months count from 0, so this is 5 March.
 */
const today = new Date(2024, 2, 5);

test.each([
  [['02-10'], '02-10', ''],
  [['02-10', '02-03'], '02-03', '02-10'],
  [['02-10', '02-10'], '02-10', '02-10'],
  [['02-03', '02-10', '01-01'], '01-01', ''],
])('the taps %j choose from %s to %s', (taps, start, end) => {
  // Taps are applied in turn; a third one starts a new range with an empty end.
  const range = taps.reduce((old, day) => rangeAfterTap(old, `2024-${day}`), monthSoFar(today));
  expect(range).toEqual({ startDate: `2024-${start}`, endDate: end && `2024-${end}` });
});

test('a range is marked and bounded across the end of a month', () => {
  const range = { startDate: '2024-02-28', endDate: '2024-03-01' };
  expect(rangeMarks(range)).toEqual({ '2024-02-28': 'end', '2024-02-29': 'inside', '2024-03-01': 'end' });
  expect(rangeBounds(range)).toEqual({ beginTime: +new Date(2024, 1, 28), endTime: +new Date(2024, 2, 1, 23, 59, 59) });
});

test('a month of the year before begins under its weekday', () => {
  const { days } = monthGrid(-3, today);
  // Five empty places stand before 1 December 2023, a Friday.
  expect([days.indexOf('2023-12-01'), days.filter(Boolean).length]).toEqual([5, 31]);
});

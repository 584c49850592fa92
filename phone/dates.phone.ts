/*
 * Checks that `localDate` reads slashes, dashes and a `T` alike.
 */
import { localDate } from '@/domain/time/time';

test.each(['2026/12/27 08:00:00', '2026-12-27 08:00:00', '2026-12-27T08:00:00'])('%s is a date', (text) => {
  expect(localDate(text)).toEqual(new Date(2026, 11, 27, 8));
});
// `new Date('2026-12-27')` would be midnight in UTC, which is another moment wherever the phone's
// zone differs.
test('a day is that of the phone, not of UTC', () => {
  expect([localDate('2026/12/27'), localDate('2026-12-27')]).toEqual([new Date(2026, 11, 27), new Date(2026, 11, 27)]);
});

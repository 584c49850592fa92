/*
 * Checks the days of each period at the edges of a week: a Sunday one minute before midnight and a
 * Monday one minute after it.
 */
import { periodOf } from './periods';

const sunday = new Date(2024, 2, 3, 23, 59);
const monday = new Date(2024, 0, 1, 0, 1);

test.each([
  ['本周 on a Sunday', 0, sunday, '2024-02-26', '2024-03-03'],
  ['上周 on a Sunday', 1, sunday, '2024-02-19', '2024-02-25'],
  ['本月', 2, sunday, '2024-03-01', '2024-03-03'],
  ['自定义', 3, sunday, '2024-03-03', '2024-03-03'],
  ['本周 on a Monday', 0, monday, '2024-01-01', '2024-01-01'],
  ['上周 on a Monday', 1, monday, '2023-12-25', '2023-12-31'],
])('%s', (_, index, now, beginTime, endTime) => {
  expect(periodOf(index, now)).toEqual({ beginTime, endTime });
});

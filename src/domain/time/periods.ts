import { dayText } from './calendar';
import { mondayOf } from './dayRange';

/** Days as "yyyy-MM-dd", both included. */
export interface Period {
  beginTime: string;
  endTime: string;
}

export const periodNames = ['本周', '上周', '本月', '自定义'];
export const customPeriod = periodNames.indexOf('自定义');

/** The days that `periodNames[index]` means now; weeks begin on Monday, and a custom period begins as today alone. */
export function periodOf(index: number, now = new Date()): Period | undefined {
  const spans = [
    [mondayOf(now), now],
    [mondayOf(now, 1), mondayOf(now) - 1],
    [new Date(now).setDate(1), now],
    [now, now],
  ] as const;
  const span = spans[index];
  return span && { beginTime: dayText(span[0]), endTime: dayText(span[1]) };
}

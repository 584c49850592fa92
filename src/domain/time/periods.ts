import { formatDate } from './time';

/** Days as "yyyy-MM-dd", both included. */
export interface Period {
  beginTime: string;
  endTime: string;
}

export const periodNames = ['本周', '上周', '本月', '自定义'];
export const customPeriod = periodNames.indexOf('自定义');

/** The days that `periodNames[index]` means now; weeks begin on Monday, and a custom period begins as today alone. */
export function periodOf(index: number, now = new Date()): Period | undefined {
  const sinceMonday = (now.getDay() + 6) % 7;
  const daysAgo = [
    [sinceMonday, 0],
    [sinceMonday + 7, sinceMonday + 1],
    [now.getDate() - 1, 0],
    [0, 0],
  ] as const;
  const span = daysAgo[index];
  if (!span) return undefined;
  const [beginTime, endTime] = span.map((days) =>
    formatDate(new Date(now.getFullYear(), now.getMonth(), now.getDate() - days), 'yyyy-MM-dd'),
  ) as [string, string];
  return { beginTime, endTime };
}

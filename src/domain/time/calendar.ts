import { endOfDay, startOfDay } from './dayRange';
import { formatDate, localDate } from './time';

/** Days as "yyyy-MM-dd", which sort as texts; an empty one is not chosen. */
export interface DateRange {
  startDate: string;
  endDate: string;
}

export const noRange: DateRange = { startDate: '', endDate: '' };

export const dayText = (time: number | string | Date) => formatDate(time, 'yyyy-MM-dd');

export const monthSoFar = (today = new Date()): DateRange => ({
  startDate: formatDate(today, 'yyyy-MM-01'),
  endDate: dayText(today),
});

/** The first tap begins a range, the second ends it, on either side of the first. */
export function rangeAfterTap({ startDate, endDate }: DateRange, day: string): DateRange {
  if (!startDate || endDate) return { startDate: day, endDate: '' };
  return startDate < day ? { startDate, endDate: day } : { startDate: day, endDate: startDate };
}

export type MarkedDates = Record<string, 'end' | 'inside'>;

export const endMarks = ({ startDate, endDate }: DateRange): MarkedDates => ({
  [startDate]: 'end',
  [endDate || startDate]: 'end',
});

export function rangeMarks(range: DateRange): MarkedDates {
  const marks: MarkedDates = {};
  for (const day = localDate(range.startDate); dayText(day) < range.endDate; day.setDate(day.getDate() + 1))
    marks[dayText(day)] = 'inside';
  return { ...marks, ...endMarks(range) };
}

export const weeksPerMonth = 6;

/** The month so many after that of `today`: always six weeks from Sunday on, "" where a day is another month's. */
export function monthGrid(offset: number, today = new Date()) {
  const first = new Date(today.getFullYear(), today.getMonth() + offset, 1);
  const year = first.getFullYear();
  const month = first.getMonth();
  const days = Array.from({ length: weeksPerMonth * 7 }, (_, place) => {
    const day = new Date(year, month, place + 1 - first.getDay());
    return day.getMonth() === month ? dayText(day) : '';
  });
  return { year, month, days };
}

export const rangeText = ({ startDate, endDate }: DateRange) =>
  startDate ? `${startDate} - ${endDate}` : '请选择查询日期';

/** From the first second of the first day to the last whole second of the last. */
export const dayBounds = (first: string, last: string) => ({
  beginTime: startOfDay(localDate(first)),
  endTime: endOfDay(localDate(last)),
});

export const rangeBounds = ({ startDate, endDate }: DateRange) =>
  startDate && endDate ? dayBounds(startDate, endDate) : undefined;

/** Whole days of local time; a bound that is absent is open. */
export interface DayRange {
  beginTime?: number;
  endTime?: number;
}

export const startOfDay = (time: Date | number) => new Date(time).setHours(0, 0, 0, 0);
export const endOfDay = (time: Date | number) => new Date(time).setHours(23, 59, 59, 0);

/** The same time of day so many days later, also where the clocks change in between. */
export function daysAfter(time: Date | number, days: number) {
  const later = new Date(time);
  later.setDate(later.getDate() + days);
  return later;
}

/** The same time a calendar month later; a shorter month ends it on its last day. */
export function monthAfter(time: number) {
  const later = new Date(time);
  later.setMonth(later.getMonth() + 1);
  return later.getDate() === new Date(time).getDate() ? later.getTime() : later.setDate(0);
}

export const isReversed = ({ beginTime = -Infinity, endTime = Infinity }: DayRange) => beginTime > endTime;

/** Of the week of `time`, or of the one so many before it. */
export function mondayOf(time: Date | number, weeksBefore = 0) {
  const date = new Date(time);
  return startOfDay(date.setDate(date.getDate() - ((date.getDay() + 6) % 7) - 7 * weeksBefore));
}

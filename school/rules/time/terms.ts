import type { Bounds, SchoolWeek } from '@/domain/evaluation/period';
import { mondayOf } from '@/domain/time/dayRange';

/** A day of the local calendar, counted from 1970: stepping by these knows no summer time. */
export type Day = number;

export function dayOf(time: number): Day {
  const date = new Date(time);
  return Date.UTC(date.getFullYear(), date.getMonth(), date.getDate()) / 86_400_000;
}

export const beginOf = (day: Day) => new Date(1970, 0, 1 + day).getTime();

/** From the first day up to the last moment before the other. */
export const boundsOf = (first: Day, after: Day): Bounds => ({
  beginTime: beginOf(first),
  endTime: beginOf(after) - 1,
});

export const firstOfWeek = (day: Day) => dayOf(mondayOf(beginOf(day)));

export const firstOfMonth = (year: number, month: number) => dayOf(new Date(year, month - 1).getTime());

/** A third term is the next year's first. */
const termStart = (schoolYear: number, semester: number) => firstOfWeek(firstOfMonth(schoolYear, 2 + 6 * semester));

export const termBounds = (schoolYear: number, semester: number) =>
  boundsOf(termStart(schoolYear, semester), termStart(schoolYear, semester + 1));

export function weeksOf(schoolYear: number, semester: number): SchoolWeek[] {
  const first = termStart(schoolYear, semester);
  return Array.from({ length: (termStart(schoolYear, semester + 1) - first) / 7 }, (_, place) => ({
    week: place + 1,
    schoolYear,
    semester,
    ...boundsOf(first + 7 * place, first + 7 * place + 7),
  }));
}

export function currentWeek(now = Date.now()): SchoolWeek {
  const year = new Date(now).getFullYear();
  const weeks = [...weeksOf(year - 1, 1), ...weeksOf(year - 1, 2), ...weeksOf(year, 1)];
  return weeks.find(({ endTime }) => endTime >= now)!;
}

import { sequence } from '@/domain/numbers';

/** Dates as they are chosen on wheels, one for each unit of time. */
export interface DateBounds {
  minimumDate?: Date;
  maximumDate?: Date;
}

interface Wheel {
  values: number[];
  texts: string[];
  /** Place of the date's own value. */
  index: number;
}

const units = ['年', '月', '日', '时', '分'];
export const wheelCounts = { date: 3, datetime: 5 };

/** Years that are offered without bounds. */
const firstYear = 2000;
const lastYear = 2049;

const partsOf = (date: Date) =>
  [date.getFullYear(), date.getMonth() + 1, date.getDate(), date.getHours(), date.getMinutes()] as const;
const daysIn = (year: number, month: number) => new Date(year, month, 0).getDate();

const within = (date: Date, { minimumDate, maximumDate }: DateBounds) => {
  if (minimumDate && date < minimumDate) return minimumDate;
  return maximumDate && date > maximumDate ? maximumDate : date;
};

/** The wheels for `date`, or for the nearest date that the bounds allow. */
export function dateWheels(date: Date, mode: keyof typeof wheelCounts, bounds: DateBounds): Wheel[] {
  const parts = partsOf(within(date, bounds));
  const limits = [
    [firstYear, lastYear],
    [1, 12],
    [1, daysIn(parts[0], parts[1])],
    [0, 23],
    [0, 59],
  ] as const;
  const [lowest, highest] = [bounds.minimumDate, bounds.maximumDate].map((bound) => bound && partsOf(bound));
  return parts.slice(0, wheelCounts[mode]).map((value, unit) => {
    /** A bound counts for a unit when the greater ones leave no room. */
    const isAt = (bound?: readonly number[]) => bound && parts.slice(0, unit).every((part, i) => part === bound[i]);
    const from = isAt(lowest) ? lowest![unit]! : Math.min(limits[unit]![0], value);
    const to = isAt(highest) ? highest![unit]! : Math.max(limits[unit]![1], value);
    const values = sequence(to - from + 1, from);
    return {
      values,
      texts: values.map((each) => String(each).padStart(2, '0') + units[unit]),
      index: value - from,
    };
  });
}

/** The date after one wheel was turned to `value`. */
export function turnWheel(date: Date, unit: number, value: number, bounds: DateBounds): Date {
  const parts = partsOf(within(date, bounds)).with(unit, value) as [number, number, number, number, number];
  const [year, month, day, hours, minutes] = parts;
  return within(new Date(year, month - 1, Math.min(day, daysIn(year, month)), hours, minutes), bounds);
}

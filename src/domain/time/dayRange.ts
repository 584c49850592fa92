/** Whole days of local time; a bound that is absent is open. */
export interface DayRange {
  beginTime?: number;
  endTime?: number;
}

export const startOfDay = (time: Date | number) => new Date(time).setHours(0, 0, 0, 0);
export const endOfDay = (time: Date | number) => new Date(time).setHours(23, 59, 59, 0);

export const isReversed = ({ beginTime = -Infinity, endTime = Infinity }: DayRange) => beginTime > endTime;

import { sequence } from '@/domain/numbers';
import { daysAfter, endOfDay } from '@/domain/time/dayRange';
import { formatDate } from '@/domain/time/time';

export enum TimeType {
  day,
  week,
  month,
}

/** The period of a teacher's report: a day's last second, a week of the term or a month of the year; 0 is none. */
export interface ReportTime {
  timeType: TimeType;
  timeValue: number;
}

const countDown = (from: number) => sequence(from, 1).reverse();

const kinds = {
  [TimeType.day]: {
    field: 'date',
    fits: (value: number) => value >= 100,
    label: (value: number) => formatDate(value, 'MM.dd'),
    values: (now: Date) => sequence(7).map((back) => endOfDay(daysAfter(now, -back))),
  },
  [TimeType.week]: {
    field: 'week',
    fits: (value: number) => value <= 99,
    label: (value: number) => `第${value}周`,
    values: (_: Date, weekOfTerm: number) => countDown(weekOfTerm),
  },
  [TimeType.month]: {
    field: 'month',
    fits: (value: number) => value <= 12,
    label: (value: number) => `${value}月`,
    values: (now: Date) => countDown(now.getMonth() + 1),
  },
};

/** The periods to choose from, the newest first. */
export const timeChips = (timeType: TimeType, weekOfTerm = 0, now = new Date()) =>
  kinds[timeType].values(now, weekOfTerm).map((value) => ({ value, name: kinds[timeType].label(value) }));

export const timeLabel = ({ timeType, timeValue }: ReportTime) => kinds[timeType].label(timeValue);

export const timeField = ({ timeType, timeValue }: ReportTime) => ({ [kinds[timeType].field]: timeValue });

/** Whether a value is chosen, and is one of its kind. */
export const isAskable = ({ timeType, timeValue }: ReportTime) => timeValue !== 0 && kinds[timeType].fits(timeValue);

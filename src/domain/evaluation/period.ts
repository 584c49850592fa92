/*
 * Holds what a report screen has chosen and derives from it the text on its button, the time
 * bounds of a report and the periods of a history request. Each mode keeps its own choice in
 * `ReportPeriod`, so switching modes loses nothing, and `mode` decides which one is read.
 * `historyBounds` builds on `reportBounds`, so both are missing together while nothing is chosen.
 * Months count from 1 here and are shifted where a `Date` is made.
 */
import { sequence } from '@/domain/numbers';
import { noRange, rangeBounds, rangeText, type DateRange } from '@/domain/time/calendar';
import { daysAfter } from '@/domain/time/dayRange';
import { localDate } from '@/domain/time/time';

export interface Bounds {
  beginTime: number;
  endTime: number;
}

export interface SchoolYear {
  name: string;
  schoolYear: number;
  /** So the server spells it. */
  sememsters?: (Bounds & { name: string; semester: number })[];
}

export interface SchoolWeek extends Bounds {
  week: number;
  schoolYear: number;
  semester: number;
}

export interface WeekInfo extends Bounds {
  beginWeek: number;
  endWeek: number;
  weekData: SchoolWeek[];
}

export interface MonthSpan {
  minMonth: number;
  maxMonth: number;
}

export interface SemesterChoice extends Bounds {
  year: number;
  semester: number;
  name: string;
}

/**
 * The numeric values serve as positions in `modeNames`, in the array of `reportBounds` and in that
 * of `scoreLabel`; a change of order has to be made in all of them.
 */
export enum PeriodMode {
  days,
  weeks,
  months,
  term,
}
export const modeNames = ['按天', '按周', '按月', '按学期'];

/** Where a term stands in the list of school years. */
export interface TermPlace {
  yearIndex: number;
  semesterIndex: number;
}

/** A report screen's mode, and what was chosen in each. The term is the one chosen last, by itself or with its weeks. */
export interface ReportPeriod extends TermPlace {
  mode: PeriodMode;
  range: DateRange;
  weekInfo?: WeekInfo;
  /** The term of `weekInfo`. */
  weekTerm?: TermPlace;
  natureYear: number;
  monthSpan?: MonthSpan;
  /** Only where several terms are chosen in place of one. */
  semesters?: SemesterChoice[];
}

export const firstPeriod = (): ReportPeriod => ({
  mode: PeriodMode.days,
  range: noRange,
  yearIndex: 0,
  semesterIndex: 0,
  natureYear: new Date().getFullYear(),
});

/**
 * Undefined when the years haven't loaded or the place lies outside the list.
 */
export const termOf = (years: SchoolYear[], at: TermPlace) => years[at.yearIndex]?.sememsters?.[at.semesterIndex];

const spanText = (from: string, to: string) => (from === to ? from : `${from}-${to}`);

export function pillText(period: ReportPeriod, years: SchoolYear[]): string {
  // Without a `weekTerm` the weeks are named after the term of the period itself, which has the
  // same two indexes.
  const { weekInfo, weekTerm = period, monthSpan, natureYear, semesters } = period;
  const nameOf = (at: TermPlace) => [years[at.yearIndex]?.name, termOf(years, at)?.name].filter(Boolean).join(' - ');
  switch (period.mode) {
    case PeriodMode.days:
      return rangeText(period.range);
    case PeriodMode.weeks:
      if (!weekInfo) return '请选择查询周数';
      return `${nameOf(weekTerm)} - 第${spanText(`${weekInfo.beginWeek}`, `${weekInfo.endWeek}`)}周`;
    case PeriodMode.months:
      if (!monthSpan) return '请选择查询月数';
      return spanText(`${natureYear}-${monthSpan.minMonth}月`, `${natureYear}-${monthSpan.maxMonth}月`);
    case PeriodMode.term:
      // An empty `semesters` gives an empty text and so the prompt; the single term is named just
      // where the list is absent.
      return (semesters?.map(({ year, name }) => `${year}${name}`).join('、') ?? nameOf(period)) || '请选择查询学期';
  }
}

/**
 * Copies the two times alone, so that a week's or term's other fields don't travel along into a
 * request.
 */
const boundsOf = ({ beginTime, endTime }: Bounds): Bounds => ({ beginTime, endTime });

/**
 * The end is the last millisecond before the month after `to`. For December, `new Date(2025, 12)`
 * rolls over to 1 January 2026, so the end is still in 2025.
 */
const monthBounds = (year: number, from: number, to = from): Bounds => ({
  beginTime: new Date(year, from - 1).getTime(),
  endTime: new Date(year, to).getTime() - 1,
});

/** None while the mode has no choice. */
export function reportBounds(period: ReportPeriod, years: SchoolYear[]): Bounds | undefined {
  const { monthSpan } = period;
  const months = monthSpan && monthBounds(period.natureYear, monthSpan.minMonth, monthSpan.maxMonth);
  // All four candidates are worked out and the mode picks one by position, so the order must be
  // that of `PeriodMode`.
  const bounds = [rangeBounds(period.range), period.weekInfo, months, termOf(years, period)][period.mode];
  return bounds && boundsOf(bounds);
}

/** The history is asked with its end in the following day. */
export function historyBounds(period: ReportPeriod, years: SchoolYear[]): Bounds | undefined {
  const bounds = reportBounds(period, years);
  if (!bounds) return undefined;
  const end = daysAfter(bounds.endTime, 1);
  // In days mode the end is cut to one second past midnight; the other modes keep the time of day.
  // 31 December thus ends at 00:00:01 on 1 January.
  if (period.mode === PeriodMode.days) end.setHours(0, 0, 1, 0);
  return { ...bounds, endTime: end.getTime() };
}

/** The periods for which a section's history is asked. */
export function requestList({ mode, range, weekInfo, natureYear: year, monthSpan, semesters = [] }: ReportPeriod) {
  switch (mode) {
    case PeriodMode.days:
      // Gives the starts of the first and last day, not the days between; a single day comes
      // twice.
      return range.endDate ? [range.startDate, range.endDate].map((day) => localDate(day).getTime()) : [];
    case PeriodMode.weeks:
      return (weekInfo?.weekData ?? []).map(({ week, schoolYear, semester, ...rest }) => ({
        week,
        schoolYear,
        semester,
        ...boundsOf(rest),
      }));
    case PeriodMode.months:
      // March to May gives a sequence of 5 - 3 + 1 = 3 months from 3, each with its own bounds.
      if (!monthSpan) return [];
      return sequence(monthSpan.maxMonth - monthSpan.minMonth + 1, monthSpan.minMonth).map((month) => ({
        month,
        year,
        ...monthBounds(year, month),
      }));
    case PeriodMode.term:
      // Reads the list of several terms alone; a term chosen by its place gives no entry here.
      return semesters.map((term) => ({ schoolYear: term.year, semester: term.semester, ...boundsOf(term) }));
  }
}

/** The months of a year that have begun, the latest first. */
export const begunMonths = (year: number, now = Date.now()) =>
  sequence(12, 1)
    .reverse()
    .filter((month) => monthBounds(year, month).beginTime <= now);

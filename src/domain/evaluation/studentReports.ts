/*
 * Turns the figures of student reports into chart bars, star counts and axis labels. A student's
 * row is found with `rowOf`, and `rateBar` then sets its rate against the class's, with a
 * `RateKind` naming the two fields to compare. `scoreBars` does the same for scores over several
 * periods, pairing them with averages by position. Both end in `bar`, which puts the label on the
 * outer side of the bar.
 */
import type { Named } from '@/domain/account/user';
import { clamp } from '@/domain/numbers';
import { deviationOf, numberOf, orZero, type Figure } from '@/domain/reports/figure';
import { timeOf } from '@/domain/time/time';
import { PeriodMode } from './period';

/** Whom a report is about. */
export interface ReportStudent {
  id?: string;
  name?: string;
  classId?: string;
  headPortraitUrl?: string;
  sex?: number;
}

export interface ListedStudent extends Named {
  studentNum?: string;
  classId?: string;
  sex?: number;
  xquserDomain?: { headPortraitUrl?: string } | null;
}

export interface StudentRecordsRow {
  studentId?: string;
  raiseCount?: Figure;
  raiseTop10Count?: Figure;
  appraiseScore?: Figure;
  /** Rates are percentages, and negative where nothing was asked. */
  raiseReplyCorrectRate?: Figure;
  jyCorrectRate?: Figure;
  tcCorrectRate?: Figure;
}

export interface StudentRecordsReport {
  beginTime?: number;
  studentJsons?: StudentRecordsRow[] | null;
  raiseCountAvgClass?: Figure;
  classRaiseReplyCorrectRate?: Figure;
  classJyCorrectRate?: Figure;
  classTcCorrectRate?: Figure;
}

/**
 * Which of the period fields is read depends on the mode given to `scoreLabel`.
 */
export interface PeriodScore {
  score?: Figure;
  /** The section's. */
  name?: string;
  dateStr?: string | number;
  evalWeek?: { week: number };
  evalMonth?: { month: number };
  evalSchoolYear?: { schoolYear: number; semester: number | string };
}

/** Each average belongs to the student's score at the same position. */
export interface StudentEveryScores {
  studentEveryScores?: PeriodScore[] | null;
  avgEveryScores?: { score?: Figure }[] | null;
}

/**
 * `own` is a field of a student's row and `all` its counterpart in the report. `as const` keeps
 * them as literal types, without which `rateBar` couldn't index either object by them.
 */
export const rateKinds = [
  { name: '问答', color: '#0096FF', own: 'raiseReplyCorrectRate', all: 'classRaiseReplyCorrectRate' },
  { name: '讲义', color: '#28C42E', own: 'jyCorrectRate', all: 'classJyCorrectRate' },
  { name: '堂测', color: '#FF6C00', own: 'tcCorrectRate', all: 'classTcCorrectRate' },
] as const;
export type RateKind = (typeof rateKinds)[number];

/**
 * Ids are compared as texts, since a reply may hold numbers; without a `studentId` there is no
 * match.
 */
export const rowOf = (report: StudentRecordsReport | null | undefined, studentId?: string) =>
  report?.studentJsons?.find((row) => !!studentId && String(row.studentId) === String(studentId));

/**
 * A missing figure counts as 0 and so isn't below.
 */
const isBelow = (value: Figure) => orZero(value) < 0;

const bar = (value: Figure, color: string, fontSize?: number) => ({
  value,
  itemStyle: { color, fontSize },
  label: { position: isBelow(value) ? ('bottom' as const) : ('top' as const) },
});

/** How far the student's rate lies from the class's; a gap without the student's. */
export function rateBar({ own, all, color }: RateKind, report: StudentRecordsReport, row?: StudentRecordsRow) {
  // A negative rate gives 0, not a deviation: -1 against a class rate of 72.5 would otherwise draw
  // a deep bar for a student who wasn't asked.
  return bar(isBelow(row?.[own]) ? 0 : deviationOf(row?.[own], orZero(report[all])), color);
}

export const scoreBars = (reply?: StudentEveryScores | null) =>
  (reply?.studentEveryScores ?? []).map(({ score }, place) => {
    // A missing average counts as 0, so the bar then shows the whole score. The colour goes by the
    // deviation, not by the score.
    const value = deviationOf(score, orZero(reply?.avgEveryScores?.[place]?.score));
    return bar(value, isBelow(value) ? '#FFB23C' : '#1DC256', 13);
  });

/** None without a rating. */
export const starsOf = (score: Figure) => (numberOf(score) ? clamp(Math.floor(Number(score)), 0, 5) : undefined);

const dayLabel = (date: Date) => `${date.getMonth() + 1}.${date.getDate()}`;

/**
 * Modes other than months are labelled with the day on which the report begins.
 */
export function reportLabel({ beginTime }: StudentRecordsReport, mode: PeriodMode) {
  if (!beginTime) return '';
  const date = new Date(beginTime);
  return mode === PeriodMode.months ? `${date.getMonth() + 1}月` : dayLabel(date);
}

/**
 * The array follows the order of `PeriodMode`. A semester may be 1 or "1", hence the `Number`;
 * other values read as the second term.
 */
export const scoreLabel = ({ dateStr, evalWeek, evalMonth, evalSchoolYear: term }: PeriodScore, mode: PeriodMode) =>
  [
    dateStr ? dayLabel(new Date(timeOf(dateStr))) : '',
    evalWeek && `第${evalWeek.week}周`,
    evalMonth && `${evalMonth.month}月`,
    term && `${term.schoolYear}${Number(term.semester) === 1 ? '上学期' : '下学期'}`,
  ][mode] ?? '';

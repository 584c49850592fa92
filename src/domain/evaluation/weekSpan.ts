/*
 * Converts between a tapped span of week numbers and the stored `WeekInfo`, in both directions and
 * against the weeks of one term.
 */
import type { SchoolWeek, WeekInfo } from './period';
import { isInSpan, noSpan, type TappedSpan } from './tappedSpan';

/** An earlier choice among the weeks of a term; none if it was made in another term. */
export function spanOfWeekInfo(weekInfo: WeekInfo | undefined, weeks: SchoolWeek[]): TappedSpan {
  // Matched by time, since week numbers recur in other terms.
  const first = weeks.find(({ beginTime }) => beginTime === weekInfo?.beginTime);
  const last = weeks.find(({ endTime }) => endTime === weekInfo?.endTime);
  return first && last ? { taps: [], ends: [first.week, last.week] } : noSpan;
}

export function weekInfoOfSpan(span: TappedSpan, weeks: SchoolWeek[]): WeekInfo | undefined {
  // `filter` makes a new array, so sorting it leaves the caller's weeks in their order.
  const weekData = weeks.filter(({ week }) => isInSpan(span, week)).sort((a, b) => a.week - b.week);
  const first = weekData[0];
  const last = weekData.at(-1);
  if (!first || !last) return undefined;
  return { beginTime: first.beginTime, endTime: last.endTime, beginWeek: first.week, endWeek: last.week, weekData };
}

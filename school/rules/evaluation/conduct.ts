/*
 * Works out scores and lessons from a student's `Conduct` by a repeatable hash instead of reading
 * them from stored rows, so the same student, section or subject and day give the same result at
 * each call. Entries pinned in the record under `pinOf` keys take precedence over the computed
 * values. `recordedDays` supplies the days over which `scoreOver` and `classScore` then take their
 * means or sums.
 */
import type { Bounds } from '@/domain/evaluation/period';
import { sum } from '@/domain/numbers';
import { averageOf, mean } from '../../plain/numbers';
import { Refusal } from '../../plain/refusal';
import type { Conduct, Lesson } from '../../records/evaluation';
import { beginOf, currentWeek, dayOf, termBounds, type Day } from '../time/terms';

/** From 0 up to 1, and the same whenever it is asked for the same things. */
export function chance(...facts: (string | number)[]) {
  // A string counts by its last nine characters, which as digits stay below 2 ** 31 and so survive
  // the 32-bit operations whole. The order of the facts matters, since each is mixed into the bits
  // left by those before it.
  let bits = 0;
  for (const fact of facts) {
    bits = Math.imul(bits ^ Number(typeof fact === 'string' ? fact.slice(-9) : fact), 0x9e3779b1);
    bits = Math.imul(bits ^ (bits >>> 15), 0x85ebca6b);
    bits ^= bits >>> 13;
  }
  // `>>> 0` reads the bits as unsigned; otherwise half of the results would be negative.
  return (bits >>> 0) / 2 ** 32;
}

export function checkedBounds({ beginTime, endTime }: Partial<Bounds> = {}): Bounds {
  // A missing time becomes NaN, as `Number(null)` would be 0 and pass for 1970.
  const [begin = NaN, end = NaN] = [beginTime, endTime].map((time) => new Date(Number(time ?? NaN)).getTime());
  // NaN on either side makes the sum NaN, so one test covers both.
  if (Number.isNaN(begin + end)) throw new Refusal('请选择时间');
  if (end < begin) throw new Refusal('结束时间不能早于开始时间');
  return { beginTime: begin, endTime: end };
}

/** Gives the days that begin inside some bounds and have records: those since the previous school year began. */
export function recordedDays(): (bounds: Bounds) => Day[] {
  const oldest = dayOf(termBounds(currentWeek().schoolYear - 1, 1).beginTime);
  const today = dayOf(Date.now());
  return ({ beginTime, endTime }) => {
    const first = Math.max(oldest, dayOf(beginTime));
    // With a first day of 10, today 12 and an end on day 15 this gives 10, 11 and 12. A negative
    // length gives an empty list.
    const days = Array.from({ length: Math.min(today, dayOf(endTime)) - first + 1 }, (_, place) => first + place);
    // When the bounds start in the middle of a day, that day began before them and is dropped.
    return beginOf(first) < beginTime ? days.slice(1) : days;
  };
}

export const pinOf = (day: Day, sectionOrSubjectId: string) => `${day} ${sectionOrSubjectId}`;

/** From 60 to 100 in halves. */
function scoreOn({ id, level, scores }: Conduct, sectionId: string, day: Day) {
  // The weights add up to 1: level, a part fixed for the section and a part that changes daily.
  // With all three at 0.5, the score is 60 + 40 / 2 = 80.
  const share = 0.45 * level + 0.25 * chance(id, sectionId) + 0.3 * chance(id, sectionId, day);
  return scores?.[pinOf(day, sectionId)] ?? 60 + Math.round(share * 80) / 2;
}

/** None on a day of absence. */
export function lessonOn({ id, level, lessons }: Conduct, subjectId: string, day: Day): Lesson | undefined {
  const pinned = lessons?.[pinOf(day, subjectId)];
  // A pinned null is an absence. Without a pin, the 4% draw leaves the subject out, so the student
  // misses the whole day's unpinned lessons together.
  if (pinned === null || (!pinned && chance(id, day) < 0.04)) return undefined;
  const draw = (what: number) => chance(id, subjectId, day, what);
  const part = (what: number, of: number) => Math.round(of * (0.55 * level + 0.45 * draw(what)));
  const raised = pinned?.raised ?? part(0, 7);
  // The first count is half of `raised`, rounded up; the other two, from 0 to 9, leave out the
  // student's id, so classmates get the same counts.
  const asked = [Math.ceil(raised / 2), ...[1, 2].map((kind) => Math.floor(10 * chance(subjectId, day, kind)))];
  const questions = asked.map((count, kind) => ({
    asked: count,
    right: Math.ceil((count + 2 * part(2 + kind, count)) / 3),
  }));
  // The pin is spread last, so its fields replace the computed ones.
  return { raised, rating: part(1, 5), questions, ...pinned };
}

/** A student's mean by day, or the sum of the days. */
export const scoreOver = (conduct: Conduct, sectionId: string, days: Day[], isSum = false) =>
  (isSum ? sum : mean)(days.map((day) => scoreOn(conduct, sectionId, day)));

/** The mean by student and day. */
export const classScore = (conducts: Conduct[], sectionId: string, days: Day[]) =>
  averageOf(conducts.map((conduct) => scoreOver(conduct, sectionId, days)));

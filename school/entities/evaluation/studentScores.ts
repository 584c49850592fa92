/*
 * Scores one student's conduct over a series of sections or periods, next to the score of the
 * whole class for the same entries. Every endpoint here is built by scores, which takes a function
 * that turns the request body into a list of wanted entries. The shared part then resolves the
 * class, the section and the recorded days, and computes both scores from the same days. An entry
 * that cannot be scored is dropped from both reply lists at once, so equal positions in the two
 * lists belong to the same entry.
 */
import type { Bounds } from '@/domain/evaluation/period';
import type { PeriodScore, StudentEveryScores } from '@/domain/evaluation/studentReports';
import { dayText } from '@/domain/time/calendar';
import { checkedBounds, classScore, recordedDays, scoreOver } from '../../rules/evaluation/conduct';
import { checkCount, classOfStudent, conductsIn, sectionOf } from '../../rules/evaluation/evaluated';
import { beginOf, boundsOf, dayOf } from '../../rules/time/terms';
import { signedIn, type Endpoints } from '../endpoint';

interface Asked {
  classId?: string;
  studentId?: string;
  evalId?: string;
}

/** One entry of a reply: a section over a period, and what the entry is known by. */
interface Wanted {
  evalId?: string;
  bounds?: Partial<Bounds>;
  label?: PeriodScore;
}

/**
 * Anything that is not an array counts as an empty list, and null entries are dropped, so callers
 * can map the result without checks.
 */
const listOf = <T>(given: T[] | undefined) => (Array.isArray(given) ? given.filter((entry) => entry != null) : []);

const scores = <Body>(wantedBy: (body: Body & Asked) => Wanted[]) =>
  signedIn<Body & Asked>((body, call): StudentEveryScores => {
    const { db } = call;
    const { classId, studentId } = body;
    // Without a class or a student the reply is two empty lists, not a refusal.
    if (!classId || !studentId) return { studentEveryScores: [], avgEveryScores: [] };
    const { organId } = classOfStudent(call, classId, studentId);
    const wanted = wantedBy(body);
    checkCount(wanted.length);
    const own = db.conducts.find(studentId);
    const all = conductsIn(db, classId);
    const daysIn = recordedDays();
    // An entry's own evalId wins, and the one in the body is the fallback for entries that differ
    // only by period.
    const entries = wanted.flatMap(({ evalId = body.evalId, bounds, label }) => {
      const { id, name } = sectionOf(db, organId, evalId);
      const days = daysIn(checkedBounds(bounds));
      // A student without conduct records, or a period without recorded days, yields no entry at
      // all instead of a zero.
      if (!own || days.length === 0) return [];
      return {
        own: { name, ...label, score: scoreOver(own, id, days) },
        score: classScore(all, id, days),
      };
    });
    return {
      studentEveryScores: entries.map(({ own }) => own),
      avgEveryScores: entries.map(({ score }) => ({ score })),
    };
  });

/**
 * Uses the first two dates as the ends of a range and includes both. Day numbers 10 and 12 give a
 * length of 3 and the days 10, 11 and 12, each bounded by itself and the next day.
 */
function everyDay({ dates }: { dates?: number[] }): Wanted[] {
  const [from, to] = listOf(dates);
  const { beginTime, endTime } = checkedBounds({ beginTime: from, endTime: to });
  const first = dayOf(beginTime);
  const length = dayOf(endTime) - first + 1;
  // The dates come from the request, so the count is checked before the array is allocated; scores
  // repeats the check only once the list exists.
  checkCount(length);
  return Array.from({ length }, (_, place) => first + place).map((day) => ({
    bounds: boundsOf(day, day + 1),
    label: { dateStr: dayText(beginOf(day)) },
  }));
}

/**
 * The bounds are echoed under the label key as they were received, while scoring goes through
 * checkedBounds.
 */
const everyOf = (field: string, label: 'evalWeek' | 'evalMonth' | 'evalSchoolYear') =>
  scores<Partial<Record<string, Bounds[]>>>((body) =>
    listOf(body[field]).map((bounds) => ({ bounds, label: { [label]: bounds } })),
  );

export const studentScores: Endpoints = {
  '/xqdb/studentEvalReport/studentEveryEvalData': scores<Bounds & { evalIds?: string[] }>((body) =>
    listOf(body.evalIds).map((evalId) => ({ evalId, bounds: body })),
  ),
  '/xqdb/studentEvalReport/studentEveryDateData': scores(everyDay),
  '/xqdb/studentEvalReport/studentEveryWeekData': everyOf('evalWeeks', 'evalWeek'),
  '/xqdb/studentEvalReport/studentEveryMonthData': everyOf('evalMonths', 'evalMonth'),
  '/xqdb/studentEvalReport/studentEverySemesterData': everyOf('schoolYears', 'evalSchoolYear'),
};

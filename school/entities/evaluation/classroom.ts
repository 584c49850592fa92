/*
 * Sums up the lessons of a class in one subject, as a row for each child and averages for the
 * class. `reporter` settles the caller's rights and gathers the class's records once, then returns
 * a function that makes the report for any bounds. One endpoint calls it for a single period, the
 * other for each period that `periodsOf` cuts from the bounds asked for.
 */
import type { Bounds } from '@/domain/evaluation/period';
import { rateKinds, type StudentRecordsReport } from '@/domain/evaluation/studentReports';
import { sum } from '@/domain/numbers';
import type { SignedInCall } from '../../calls/call';
import { averageOf } from '../../plain/numbers';
import { Refusal } from '../../plain/refusal';
import type { Lesson } from '../../records/evaluation';
import { checkedBounds, lessonOn, recordedDays } from '../../rules/evaluation/conduct';
import { checkCount, classOfStudent, conductsIn } from '../../rules/evaluation/evaluated';
import { openClass } from '../../rules/rights';
import { beginOf, boundsOf, dayOf, firstOfMonth, firstOfWeek, type Day } from '../../rules/time/terms';
import { signedIn, type Endpoints } from '../endpoint';

interface Asked extends Partial<Bounds> {
  classId?: string;
  subjectId?: string;
  reportType?: number;
}

/** The three rates under the names of a student's or of the class's; -1 where nothing was asked. */
const ratesOf = (lessons: Lesson[], whose: 'own' | 'all') =>
  Object.fromEntries(
    rateKinds.map((names, kind) => {
      // Questions are added up over the lessons before dividing, so a lesson with many weighs
      // more: 1 right of 1 and 2 of 4 give 100 * 3 / 5 = 60, not the mean of 100 and 50.
      const count = (what: 'asked' | 'right') => sum(lessons.map(({ questions }) => questions[kind]![what]));
      return [names[whose], count('asked') ? (100 * count('right')) / count('asked') : -1];
    }),
  );

/** Gives the reports of a class and subject as the caller may see them: a family has its own child's row alone. */
function reporter({ classId, subjectId = '' }: Asked, call: SignedInCall): (bounds: Bounds) => StudentRecordsReport {
  if (!classId) return () => ({ studentJsons: [] });
  const { db, session } = call;
  const isTeacher = session.realm === 'teacher';
  // Teachers name a class that they may open; for a family the class is checked against the child
  // in use.
  const { id } = isTeacher ? openClass(call, classId) : classOfStudent(call, classId, session.studentId);
  const isTaught = db.courseTeachers.first(
    (entry) => entry.classId === id && db.courses.find(entry.courseId)?.subjectId === subjectId,
  );
  // A subject that the class isn't taught gives a report without rows.
  const conducts = isTaught ? conductsIn(db, id) : [];
  const daysIn = recordedDays();

  return (bounds) => {
    // Fresh tallies for each call, as the history endpoint uses one reporter for many periods,
    // which would otherwise run into each other.
    const students = conducts.map((conduct) => ({ conduct, lessons: [] as Lesson[], topDays: 0 }));
    for (const day of daysIn(bounds)) {
      // Children without a lesson on this day drop out here, before the ranking.
      const present = students.flatMap((student) => {
        const lesson = lessonOn(student.conduct, subjectId, day);
        return lesson ? { student, lesson } : [];
      });
      // Whoever equals the tenth is among the top ten, too.
      const tenth = present.map(({ lesson }) => lesson.raised).sort((a, b) => b - a)[9] ?? 0;
      // If the tenth and the eleventh both raised their hands 4 times, the day counts for both.
      // With fewer than ten present `tenth` is 0, and the first condition keeps out those who
      // never raised a hand.
      for (const { student, lesson } of present) {
        student.lessons.push(lesson);
        if (lesson.raised > 0 && lesson.raised >= tenth) student.topDays++;
      }
    }
    // Whoever had no lesson in the period gets no row and so doesn't lower the class's average.
    const rows = students
      .filter(({ lessons }) => lessons.length > 0)
      .map(({ conduct, lessons, topDays }) => ({
        studentId: conduct.id,
        raiseCount: sum(lessons.map(({ raised }) => raised)),
        raiseTop10Count: topDays,
        appraiseScore: averageOf(lessons.map(({ rating }) => rating)),
        ...ratesOf(lessons, 'own'),
      }));
    // Rows are cut down to the family's own child only here, while the averages still take in the
    // whole class.
    return {
      ...bounds,
      studentJsons: rows.filter(({ studentId }) => isTeacher || studentId === session.studentId),
      raiseCountAvgClass: averageOf(rows.map(({ raiseCount }) => raiseCount)),
      ...ratesOf(
        students.flatMap(({ lessons }) => lessons),
        'all',
      ),
    };
  };
}

function nextMonth(day: Day) {
  const date = new Date(beginOf(day));
  // `getMonth` counts from 0 and `firstOfMonth` from 1, hence 2: January gives 0 + 2, February.
  // December gives 13, which has to lead into the next year.
  return firstOfMonth(date.getFullYear(), date.getMonth() + 2);
}

/** By `reportType`: the first day after this one on which a day, a week or a month begins. */
const nextBegin = new Map<unknown, (day: Day) => Day>([
  [1, (day) => day + 1],
  [2, (day) => firstOfWeek(day) + 7],
  [3, nextMonth],
]);

/** The periods that have begun and lie wholly inside the bounds. */
function periodsOf(asked: Asked): Bounds[] {
  const { beginTime, endTime } = checkedBounds(asked);
  const next = nextBegin.get(asked.reportType);
  if (!next) throw new Refusal('请选择报告类型');
  const periods: Bounds[] = [];
  // One millisecond is taken off so that a period starting exactly at `beginTime` counts: that
  // moment lies in the day before, whose next beginning is `beginTime` itself. Bounds that start
  // in the middle of a period skip to the following one.
  for (let day = next(dayOf(beginTime - 1)); beginOf(day) <= Date.now(); day = next(day)) {
    const period = boundsOf(day, next(day));
    // Later periods end later still, so none of them could fit.
    if (period.endTime > endTime) break;
    // `push` returns the new length, so the count is checked while the list grows, not after a
    // long run.
    checkCount(periods.push(period));
  }
  return periods;
}

export const classroomReports: Endpoints = {
  '/qbms/studentRecordRest/queryOneClassStudentRecordsReport': signedIn<Asked>((asked, call) =>
    reporter(asked, call)(checkedBounds(asked)),
  ),
  '/qbms/studentRecordRest/queryHistoryOneClassStudentRecordsReports': signedIn<Asked>((asked, call) => {
    // Made once for the whole history, so rights and records aren't looked up again for each
    // period.
    const reportOf = reporter(asked, call);
    return { reports: asked.classId ? periodsOf(asked).map(reportOf) : [] };
  }),
};

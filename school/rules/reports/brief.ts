/*
 * Counts students' wrong answers in total, for last week and week by week. wrongAnswersIn collects
 * them once and returns a lookup by student, whose lists briefOf and weeklyRecordOf can count.
 */
import { mondayOf } from '@/domain/time/dayRange';
import type { Caller } from '../../calls/call';
import { groupBy } from '../../plain/groupBy';
import type { Answer } from '../../records/answers';
import { coursesOf } from '../classes/courses';
import { weekOfYear } from '../time/weeks';
import { workIdsOfOwnSchools } from '../works/access';

const weeksKept = 8;

function judgedIn(weeksAgo: number, answers: Answer[]) {
  const begin = mondayOf(Date.now(), weeksAgo);
  const end = mondayOf(Date.now(), weeksAgo - 1);
  // The week is half open, so an answer judged just as a Monday begins counts once. One without a
  // judgeTime falls at 0, outside these weeks, yet stays in the total.
  return answers.filter(({ judgeTime = 0 }) => judgeTime >= begin && judgeTime < end);
}

/** Gives any student's wrong answers in the subject that the caller teaches in the class; in all if there is none. */
export function wrongAnswersIn(call: Caller, classId: string) {
  const { db, account } = call;
  const subjectId = coursesOf(db, account.id, classId)[0]?.subjectId;
  const wrong = [...workIdsOfOwnSchools(call)]
    .filter((id) => !subjectId || db.works.get(id).subjectId === subjectId)
    .flatMap((id) => db.answers.of(id).filter(({ isCorrect }) => isCorrect === 1));
  // Grouped once, so a student's lookup need not go through the works again.
  const byStudent = groupBy(wrong, ({ studentId }) => studentId);
  return (studentId: string) => byStudent.get(studentId) ?? [];
}

export function briefOf(wrong: Answer[]) {
  const lastWeek = judgedIn(1, wrong);
  return {
    lastWeekSfsCount: lastWeek.length,
    allSfsCount: wrong.length,
    lastWeekQbrCount: new Set(lastWeek.map(({ workId }) => workId)).size,
  };
}

/** The last full weeks, oldest first. */
export function weeklyRecordOf(wrong: Answer[]) {
  // Runs from 8 down to 1; week 0, still going on, is left out.
  const weeks = Array.from({ length: weeksKept }, (_, place) => weeksKept - place);
  return {
    series: weeks.map((ago) => judgedIn(ago, wrong).length),
    categories: weeks.map((ago) => `第${weekOfYear(mondayOf(Date.now(), ago))}周`),
  };
}

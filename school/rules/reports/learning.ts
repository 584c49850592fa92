/*
 * Compares classes by their scores, each total turned into a share of 100 so that works with
 * different full marks can stand side by side. A Scope comes either from publishedTo, which
 * gathers what the caller published to some classes, or from scopeOf, which opens one named work.
 * Both lead to scoresOf, whose list feeds the averages, score bands and ranks. Works whose papers
 * differ between students yield no scores there, so they are left out of the lists and give a
 * report without classes.
 */
import { Commit } from '@/domain/marking/students';
import { rounded } from '@/domain/numbers';
import { MakeType } from '@/domain/papers/paperOptions';
import type { Caller } from '../../calls/call';
import { averageOf } from '../../plain/numbers';
import type { Database } from '../../records/database';
import type { Publication } from '../../records/works';
import { openClass } from '../rights';
import { isPublisher } from '../works/access';
import { studentIdsOf } from '../works/audience';
import { fullMarksOf, markedOf, resultsOf } from './results';
import { scopeOf, type Scope } from './scope';

/** An empty text is no bound. */
type Bound = number | string | null | undefined;

interface Comparison {
  classIds?: string[];
  beginScore?: Bound;
  endScore?: Bound;
  beginRanking?: Bound;
  endRanking?: Bound;
}

/**
 * The empty text needs its own test because Number('') is 0: an end left blank would otherwise
 * shut out every score above 0.
 */
const boundOr = (bound: Bound, none: number) => (bound === '' || bound == null ? none : Number(bound));
/**
 * Both ends are included, so a band from 60 to 80 counts a score of exactly 60 and one of exactly
 * 80. A missing end leaves that side open.
 */
const isWithin = (value: number, begin: Bound, end: Bound) =>
  value >= boundOr(begin, -Infinity) && value <= boundOr(end, Infinity);

/** Layered and individual papers differ from student to student. */
const isSameForAll = ({ work }: Scope) => work.makeType !== MakeType.layered && work.makeType !== MakeType.individual;

/**
 * The first publication in the scope dates the work; without one the work's own creation time
 * stands in.
 */
const timeOf = ({ work, publications }: Scope) => publications[0]?.createTime ?? work.createTime;

const qbJsonOf = ({ work: { id, name, bankId } }: Scope) => ({ id, name, isQbOrQbr: bankId ? 3 : 2, qbId: bankId });

/** Of the marked students, each total as a share of 100. */
function scoresOf(db: Database, scope: Scope) {
  // When the full marks are 0, the && below gives a score of 0 and avoids a division by zero.
  // Otherwise 45 of 60 marks becomes 75.
  const fullMarks = fullMarksOf(db, scope.work.id);
  return markedOf(isSameForAll(scope) ? resultsOf(db, scope) : []).map(({ student, totalScore }) => ({
    id: student.id,
    studentName: student.name,
    userTotalScore: fullMarks && rounded((totalScore / fullMarks) * 100, 2),
  }));
}

const averageScore = (scores: { userTotalScore: number }[]) => averageOf(scores.map((each) => each.userTotalScore));

/** What the caller published to these classes, newest first. */
function publishedTo(call: Caller, classIds: string[]): Scope[] {
  // Called for its check alone, before any work is read; the returned class is not used here.
  classIds.forEach((id) => openClass(call, id));
  const isMeant = (entry: Publication) => classIds.includes(entry.classId) && isPublisher(call, entry);
  return call.db.works
    .all()
    .map((work) => ({ work, publications: call.db.publications.of(work.id).filter(isMeant) }))
    .filter((scope) => scope.publications.length > 0 && isSameForAll(scope))
    .sort((a, b) => timeOf(b) - timeOf(a));
}

/**
 * Works for which no student is marked yet are left out, as they have no scores to compare.
 */
export const comparableWorks = ({ classIds = [] }: Comparison, call: Caller) =>
  publishedTo(call, classIds)
    .filter((scope) => scoresOf(call.db, scope).length > 0)
    .map(qbJsonOf);

function compared(call: Caller, scope: Scope, comparison: Comparison) {
  const { classIds = [], beginScore, endScore, beginRanking, endRanking } = comparison;
  const all = scoresOf(call.db, scope);
  // Equal scores share a rank and the next rank is skipped: 90, 80, 80, 70 rank 1, 2, 2, 4. The
  // rank is among all students of the scope, not within one class.
  const rankOf = (score: number) => 1 + all.filter(({ userTotalScore }) => userTotalScore > score).length;
  const classJsons = classIds.flatMap((id) => {
    const { name } = openClass(call, id);
    const publications = scope.publications.filter(({ classId }) => classId === id);
    // Scores carry no class, so the students of each class are found again through its
    // publications.
    const members = new Set(studentIdsOf(call.db, publications));
    const scores = all.filter((student) => members.has(student.id)).map(({ userTotalScore }) => userTotalScore);
    // An empty list makes flatMap drop the class, so no average is taken over nothing.
    if (scores.length === 0) return [];
    return {
      id,
      name,
      oneClassAllScoreAvg: averageOf(scores),
      scoreScopeCount: scores.filter((score) => isWithin(score, beginScore, endScore)).length,
      rankingCount: scores.filter((score) => isWithin(rankOf(score), beginRanking, endRanking)).length,
    };
  });
  // The overall average is over students, not over class averages: two students with 90 in one
  // class and one with 60 in another give 80, not 75.
  return { qbJson: qbJsonOf(scope), classesAllScoreAvg: averageScore(all), classJsons };
}

export const gradeReport = (request: Comparison & { qbId?: string }, call: Caller) =>
  compared(call, scopeOf(call, { qbId: request.qbId, ctchClassIds: request.classIds }), request);

export function gradeHistory(request: Comparison & { qbJsonList?: { qbId: string }[] }, call: Caller) {
  // Oldest first, the opposite of publishedTo, so that the reports read as a course over time.
  const reports = (request.qbJsonList ?? [])
    .map(({ qbId }) => scopeOf(call, { qbId, ctchClassIds: request.classIds }))
    .sort((a, b) => timeOf(a) - timeOf(b))
    .map((scope) => compared(call, scope, request));
  return { reports };
}

function isWhollyMarked(db: Database, scope: Scope) {
  const handedIn = resultsOf(db, scope).filter(({ commitStatus }) => commitStatus === Commit.handedIn);
  // The length test matters because every() is true for an empty list: a work that nobody has
  // handed in would pass as wholly marked.
  return handedIn.length > 0 && handedIn.every(({ isMarked }) => isMarked);
}

export function classHistory(span: { classId: string; beginTime?: number; endTime?: number }, call: Caller) {
  // The time test comes first, so results are gathered only for works inside the span.
  const qbJsons = publishedTo(call, [span.classId])
    .filter((scope) => isWithin(timeOf(scope), span.beginTime, span.endTime) && isWhollyMarked(call.db, scope))
    .map((scope) => {
      const studentJsons = scoresOf(call.db, scope);
      return { ...qbJsonOf(scope), oneClassAllScoreAvg: averageScore(studentJsons), studentJsons };
    });
  return { qbJsons };
}

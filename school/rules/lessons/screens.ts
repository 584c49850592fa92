import { mostSecondStudents, placesOf, ShowType } from '@/domain/lessons/screen';
import type { Caller } from '../../calls/call';
import type { Screen } from '../../records/classroom';
import type { Database } from '../../records/database';
import type { PrintedPage } from '../../records/printedPages';
import type { WrittenPage } from '../../records/writtenPage';
import type { Session } from '../../stores/session';
import { seatOf } from '../classes/seats';
import { pageNamed, printedPage } from '../pages/findPage';
import { readAgainWhere } from '../readAgain';
import { caresFor, type Person } from '../rights';
import { isFromOtherSchool } from '../works/audience';

/** What a class sees of a face-to-face marking: the one case in which a family sees another child's writing. */

/** A tablet that dies ends no marking, and the class would go on watching these children: by then the lesson is over. */
const longestSilence = 2 * 3600_000;

const faceToFace = 3;
/** A student who is cast in a lecture or on the board has no place on a main or second screen. */
export const isMarkingRunning = ({ isQbOrQbr, screenStrokeDomains }: Screen) =>
  isQbOrQbr === faceToFace && screenStrokeDomains.some(({ showType }) => showType);

/** The one that was changed last comes last: of two in one class, that is the one to watch. */
export const runningMarkings = (db: Database) =>
  db.screens
    .where((screen) => isMarkingRunning(screen) && Date.now() - screen.changedAt < longestSilence)
    .sort((one, other) => one.changedAt - other.changedAt);

/** Whether the device's current child is in that class. */
export const attends = (db: Database, { realm, userId, studentId }: Session, classId?: string | null) =>
  realm === 'parent' && !!seatOf(db, classId, studentId) && caresFor({ db, account: { id: userId } }, studentId);

function isOnShow({ screenStrokeDomains }: Screen, memberId: string) {
  const { mainStudent, secondStudents } = placesOf(screenStrokeDomains);
  return [mainStudent, ...secondStudents.slice(0, mostSecondStudents)].some((entry) => entry?.id === memberId);
}

/** The markings that have this member on the main or the second screen. */
export const markingsShowing = (db: Database, memberId: string) =>
  runningMarkings(db).filter((screen) => isOnShow(screen, memberId));

export const markingsWatched = ({ db, session }: Caller, memberId: string) =>
  markingsShowing(db, memberId).filter(({ classId }) => attends(db, session, classId));

/** The page on show when this member is the main one. */
export function mainPageOf(db: Database, { screenStrokeDomains }: Screen, memberId: string): PrintedPage | undefined {
  const main = screenStrokeDomains.find(({ id, showType }) => id === memberId && showType === ShowType.main);
  return main && pageNamed(db, main);
}

/**
 * The latest first; for a teacher without what a student writes for another school. A page cleared during a marking
 * keeps its place: an older one would come on show in its stead.
 */
export function pagesWrittenBy({ db, school }: Caller, memberId: string, teacher?: Person): PrintedPage[] {
  const cleared = markingsShowing(db, memberId).flatMap(({ clearedPages = [] }) => clearedPages);
  const pages = [...school.strokes.pagesOf(memberId), ...cleared.filter(({ ownerId }) => ownerId === memberId)]
    .sort((a, b) => b.lastWritten - a.lastWritten)
    .flatMap(({ pi, pt }) => printedPage(db, pi, pt) ?? []);
  return [...new Set(pages)].filter(({ workId }) => !teacher || !isFromOtherSchool(teacher, workId, memberId));
}

/** `written`: the pages of those whose writing has just been cleared, as they were before. */
export function tellClassesOfClear({ db, school }: Caller, written: WrittenPage[]) {
  const gone = written.filter(({ ownerId, pi, pt }) => !school.strokes.has(ownerId, pi, pt));
  for (const screen of runningMarkings(db)) {
    const cleared = gone
      .filter(({ ownerId }) => isOnShow(screen, ownerId))
      .map(({ ownerId, pi, pt, lastWritten }) => ({ ownerId, pi, pt, lastWritten }));
    if (cleared.length === 0) continue;
    db.screens.add({ ...screen, clearedPages: [...(screen.clearedPages ?? []), ...cleared] });
    readAgainWhere(school, (session) => attends(db, session, screen.classId), 'clearOnShow');
  }
}

/** The pages of a member that the caller's class sees at the moment. */
export function pagesWatched(call: Caller, memberId: string): PrintedPage[] {
  const { db } = call;
  return markingsWatched(call, memberId).flatMap((screen) => {
    const { mainStudent } = placesOf(screen.screenStrokeDomains);
    if (mainStudent?.id === memberId) return mainPageOf(db, screen, memberId) ?? [];
    const written = pagesWrittenBy(call, memberId, { db, account: screen });
    return written.find(({ paperType }) => paperType === mainStudent?.paperType) ?? [];
  });
}

export const isPageWatched = (call: Caller, memberId: string, page?: PrintedPage) =>
  !!page && pagesWatched(call, memberId).includes(page);

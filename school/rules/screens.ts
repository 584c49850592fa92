import { isMarkingRunning, mostSeconds, placesOf, ShowType } from '@/domain/lessons/screen';
import type { Screen } from '../records/classroom';
import type { Database } from '../records/database';
import type { PrintedPage } from '../records/printedPages';
import type { Caller } from '../server/endpoint';
import type { Session } from '../server/session';
import { caresFor } from './rights';
import { printedPage } from './strokes/storeStrokes';

/** What a class sees of a face-to-face marking: the one case in which a family sees another child's writing. */

export const runningMarkings = (db: Database) => db.screens.where(isMarkingRunning);

/** Whether the device's current child is in that class. */
export const attends = (db: Database, { realm, userId, studentId }: Session, classId?: string | null) =>
  realm === 'parent' &&
  !!db.classStudents.first((seat) => seat.classId === classId && seat.studentId === studentId) &&
  caresFor({ db, account: { id: userId } }, studentId);

/** The markings that have this member on the main or the second screen. */
export const markingsShowing = (db: Database, memberId: string) =>
  runningMarkings(db).filter(({ screenStrokeDomains }) => {
    const { mainStudent, secondStudents } = placesOf(screenStrokeDomains);
    return [mainStudent, ...secondStudents.slice(0, mostSeconds)].some((entry) => entry?.id === memberId);
  });

export const markingsWatched = ({ db, session }: Caller, memberId: string) =>
  markingsShowing(db, memberId).filter(({ classId }) => attends(db, session, classId));

/** The page on show when this member is the main one. */
export function mainPageOf(db: Database, { screenStrokeDomains }: Screen, memberId: string): PrintedPage | undefined {
  const main = screenStrokeDomains.find(({ id, showType }) => id === memberId && showType === ShowType.main);
  return main && db.pages.first(({ pageId, paperType }) => pageId === main.pageId && paperType === main.paperType);
}

/** The pages of a member that the caller's class sees at the moment. */
export function pagesWatched(call: Caller, memberId: string): PrintedPage[] {
  const { db, school } = call;
  return markingsWatched(call, memberId).flatMap((screen) => {
    const { mainStudent } = placesOf(screen.screenStrokeDomains);
    if (mainStudent?.id === memberId) return mainPageOf(db, screen, memberId) ?? [];
    const written = school.strokes.pagesOf(memberId).flatMap(({ pi, pt }) => printedPage(db, pi, pt) ?? []);
    return written.find(({ paperType }) => paperType === mainStudent?.paperType) ?? [];
  });
}

export const isPageWatched = (call: Caller, memberId: string, page?: PrintedPage) =>
  !!page && pagesWatched(call, memberId).includes(page);

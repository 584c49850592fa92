/*
 * Stores handwriting, reads it back and clears it, and tells the other devices that may be
 * watching the writer. Strokes come in by plain request or by socket; both ways check them with
 * formOf, test the right to add, and store them with storeStrokes. They differ in what they pass
 * on: the socket sends the strokes themselves, the request only a word to read the page again.
 * Notices about strokes and pages go out through tellWatchers, which chooses the sockets.
 */
import { strokeFormOf, type StrokeForm } from '@/domain/pens/stroke';
import type { Caller, SignedInCall } from '../../calls/call';
import { Refusal } from '../../plain/refusal';
import type { Database } from '../../records/database';
import type { PrintedPage } from '../../records/printedPages';
import { accountIdsOf } from '../../rules/account/families';
import { attends, isPageWatched, markingsShowing, tellClassesOfClear } from '../../rules/lessons/screens';
import { clearWithHistory } from '../../rules/notebooks/clearRecords';
import { printedPage, workIdsOn } from '../../rules/pages/findPage';
import { storeStrokes } from '../../rules/pens/storeStrokes';
import { needStrokeRight } from '../../rules/pens/strokeRights';
import { pageMarks } from '../../rules/readAgain';
import { seenGroupsWith } from '../../rules/research/rights';
import { teacherIdsOf } from '../../rules/rights';
import { isFromOtherSchool, publisherIdsOf } from '../../rules/works/audience';
import { needOpenForClear } from '../../rules/works/clearRefusal';
import { takeBackPage } from '../../rules/works/handInByPen';
import { tellOfHandIn } from '../../rules/works/tellOfHandIn';
import { needing, signedIn, type Endpoints, type SocketMethod } from '../endpoint';

function formOf(fields: unknown): StrokeForm {
  // Whatever strokeFormOf throws is turned into a Refusal, so the caller gets a message about bad
  // stroke data.
  try {
    return strokeFormOf(fields);
  } catch {
    throw new Refusal('笔迹数据有误');
  }
}

/** Accounts that may watch the writer: their own, the parents', the teachers of the classes, and the work's. */
function watchersOf(db: Database, ownerId: string, workIds: string[]): string[] {
  // Publishers are added only when exactly one work is concerned; with two works, or none, they
  // aren't told. The length test is also what makes workIds[0] sure to exist.
  const publisherIds = workIds.length === 1 ? publisherIdsOf(db, workIds[0]!, ownerId) : [];
  // A teacher drops out when isFromOtherSchool holds for even one of the works.
  const teacherIds = teacherIdsOf(db, ownerId).filter(
    (id) => !workIds.some((workId) => isFromOtherSchool({ db, account: { id } }, workId, ownerId)),
  );
  return [...accountIdsOf(db, ownerId), ...teacherIds, ...publisherIds];
}

interface Message {
  method: string;
  [field: string]: unknown;
}

/** The caller's own device knows already. */
function tellWatchers({ school, db, session }: Caller, ownerId: string, workIds: string[], message: Message) {
  // Who may watch is worked out once, and then each session is tested against it. Only the calling
  // session is left out, so the same account on a second device is still told.
  const watchers = watchersOf(db, ownerId, workIds);
  const markings = markingsShowing(db, ownerId);
  school.sockets.sendTo(
    (other) =>
      other !== session &&
      (watchers.includes(other.userId) || markings.some(({ classId }) => attends(db, other, classId))),
    message,
  );
}

/** Whoever has the page open reads it again. */
function tellOfPage(call: Caller, userId: string, { pageId, paperType, workId }: PrintedPage, rest?: string) {
  const page = { userId, pageId, pageType: paperType };
  // Added strokes send no rest; clearing sends pageMarks in it.
  tellWatchers(call, userId, [workId], { method: 'clientrefreshRest', page, rest });
}

function addStrokes(body: unknown, call: SignedInCall) {
  const { db, account } = call;
  const { userOrStudentId: userId, studentStrokes } = formOf(body);
  needStrokeRight(call, 'add', userId, workIdsOn(db, studentStrokes));
  const late = storeStrokes(call, userId, studentStrokes);
  // What was written out of reach never passed live.
  const pages = new Set(late.flatMap(({ pi, pt }) => printedPage(db, pi, pt) ?? []));
  // Nothing is sent when the account's isPush is 1. Otherwise the Set folds strokes on the same
  // page record together: five late strokes on two pages make two messages.
  for (const page of account.isPush === 1 ? [] : pages) tellOfPage(call, userId, page);
}

/** Live writing: it is stored before anybody sees it. */
const passOn: SocketMethod = (frame, caller) => {
  const { userOrStudentId, studentStrokes } = formOf(frame.strokeV2Form);
  const workIds = workIdsOn(caller.db, studentStrokes);
  // A socket frame needs the same right as a plain request. What storeStrokes returns isn't used
  // here, because the whole batch is sent on below.
  needStrokeRight(caller, 'add', userOrStudentId, workIds);
  storeStrokes(caller, userOrStudentId, studentStrokes);
  const message = { method: 'clientqueryNowOneMarkStorke', userOrStudentId, studentStrokes };
  tellWatchers(caller, userOrStudentId, workIds, message);
};

interface PageQuestion {
  userId: string;
  pageId: number;
  pageTypeInt: number;
  isQueryHistory?: number;
}

function strokesOfPage({ userId, pageId, pageTypeInt, isQueryHistory }: PageQuestion, call: SignedInCall): StrokeForm {
  // Here 0 means yes: it asks for the cleared strokes. 1 or a missing value asks for what is on
  // the page now.
  const isHistory = isQueryHistory === 0;
  const page = printedPage(call.db, pageId, pageTypeInt);
  const recordId = call.query.get('recordId') ?? undefined;
  // A research group opens the strokes without a stroke right, but only in its own state: without
  // an archiveId what is on the page now, with one the history of that very record. Asked for
  // record r2, a group archived as r1 opens nothing. The !!archiveId test matters when no recordId
  // was sent, as undefined would otherwise equal undefined.
  const isOfSeenRecord = seenGroupsWith(call, userId, page).some(({ archiveId }) =>
    isHistory ? !!archiveId && archiveId === recordId : !archiveId,
  );
  // A watched marking opens only the present strokes, never the history.
  const isOnShow = !isHistory && isPageWatched(call, userId, page);
  if (!isOfSeenRecord && !isOnShow) needStrokeRight(call, isHistory ? 'history' : 'read', userId, [page?.workId ?? '']);
  const { strokes } = call.school;
  const studentStrokes = isHistory
    ? strokes.clearedFrom(userId, pageId, pageTypeInt, recordId)
    : strokes.on(userId, pageId, pageTypeInt);
  return { userOrStudentId: userId, studentStrokes };
}

interface FilesQuestion {
  pageIds: number[];
  paperType: string;
  userOrStudentId: string;
}

function writtenPages({ pageIds, paperType, userOrStudentId }: FilesQuestion, call: SignedInCall) {
  const asked = call.db.pages.where((page) => page.paperType === paperType && pageIds.includes(page.pageId));
  // The right covers the works of all the pages asked for, and is tested before looking which of
  // them are written on.
  needStrokeRight(call, 'read', userOrStudentId, [...new Set(asked.map(({ workId }) => workId))]);
  return asked
    .filter(({ pageId, paperTypeInt }) => call.school.strokes.has(userOrStudentId, pageId, paperTypeInt))
    .map(({ pageId }) => ({ pageId, paperType }));
}

interface ClearRequest {
  userOrStudentDomains: { userOrStudentId: string }[];
  maskPageDomains: { pageId: number; paperType: string }[];
  isHistory: boolean;
}

function clearStrokes({ userOrStudentDomains, maskPageDomains, isHistory }: ClearRequest, call: SignedInCall) {
  const { db, school } = call;
  const printed = db.pages.where((page) =>
    maskPageDomains.some(({ pageId, paperType }) => pageId === page.pageId && paperType === page.paperType),
  );
  // The same pages as in printed, in the pi and pt form that workIdsOn and strokes.clear take.
  const pages = printed.map(({ pageId, paperTypeInt }) => ({ pi: pageId, pt: paperTypeInt }));
  const ownerIds = userOrStudentDomains.map(({ userOrStudentId }) => userOrStudentId);
  // All writers are tested before the first is cleared, so a refusal for the second leaves the
  // strokes of the first in place.
  for (const ownerId of ownerIds) {
    needStrokeRight(call, 'clear', ownerId, workIdsOn(db, pages));
    for (const workId of workIdsOn(db, pages)) needOpenForClear(call, workId, ownerId);
  }
  // Both lists must be taken before the clearing, which removes what they are read from. written
  // has all the pages of the writers, emptied only the requested ones that had strokes, so a blank
  // page sends no notice.
  const written = ownerIds.flatMap((ownerId) => school.strokes.pagesOf(ownerId));
  const emptied = ownerIds.flatMap((ownerId) =>
    printed
      .filter((page) => school.strokes.has(ownerId, page.pageId, page.paperTypeInt))
      .map((page) => ({ ownerId, page })),
  );
  for (const ownerId of ownerIds) {
    // Unlike isQueryHistory above, this is a plain boolean.
    if (isHistory) clearWithHistory(school, ownerId, printed);
    else school.strokes.clear(ownerId, pages);
    // All pages are taken back before anybody is told of the hand-in, so the notice follows the
    // finished change. filter(Boolean) skips pages that belong to no work.
    for (const page of printed) takeBackPage(school, ownerId, page);
    for (const workId of workIdsOn(db, pages).filter(Boolean)) tellOfHandIn(school, workId, ownerId);
  }
  tellClassesOfClear(call, written);
  for (const { ownerId, page } of emptied) tellOfPage(call, ownerId, page, pageMarks);
}

export const strokes: Endpoints = {
  '/qbms/strokeRest/addStudentStrokes': signedIn(addStrokes),
  '/qbms/strokeRest/addTeacherStrokes': signedIn(addStrokes),
  '/qbms/strokeRest/queryComplexStrokeV3s': signedIn(strokesOfPage),
  '/qbms/strokeFileRest/queryStrokeFiles': signedIn(needing(['pageIds'], writtenPages)),
  '/qbms/strokeFileRest/cleanStrokeFileV3': signedIn(
    needing(['maskPageDomains', 'userOrStudentDomains'], clearStrokes),
  ),
};

export const strokeSocket: Record<string, SocketMethod> = {
  serveraddStudentStrokesWs: passOn,
  serveraddTeacherStrokesWs: passOn,
};

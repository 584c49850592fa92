/*
 * Answers questions about printed pages: a single page, the pages of a work or of one question,
 * the marks given on a page, and the pages written on lately. A typical handler finds the record,
 * settles whose writing is meant, tests the right to read it, and turns the pages into replies
 * with pageReply. A marking that shows a student's page can open it to a caller who lacks the
 * plain stroke right, so marksOnPage and recentPages both ask about that before they refuse.
 */
import { UserType } from '@/domain/account/user';
import type { SavedMark } from '@/domain/marking/savedMark';
import type { SignedInCall } from '../../calls/call';
import { functionPages } from '../../catalogues/functionPages';
import { forbidden, Refusal } from '../../plain/refusal';
import type { PrintedPage } from '../../records/printedPages';
import { isFamily, ownerIdOf } from '../../rules/caller';
import {
  isPageWatched,
  mainPageOf,
  markingsShowing,
  markingsWatched,
  pagesWatched,
  pagesWrittenBy,
} from '../../rules/lessons/screens';
import { savedMarks } from '../../rules/marking/savedMarks';
import { pagesOfBook } from '../../rules/notebooks/books';
import { pageNamed, printedPage } from '../../rules/pages/findPage';
import { pageReply } from '../../rules/pages/pageReply';
import { pagesOf } from '../../rules/pages/workPages';
import { hasStrokeRight, needStrokeRight } from '../../rules/pens/strokeRights';
import { boxesOf, isQuestionOf } from '../../rules/questions/rows';
import { seenGroupsWith } from '../../rules/research/rights';
import { isWorkOpenTo, openWork } from '../../rules/works/access';
import { callerGets } from '../../rules/works/familyGets';
import { idOfWorkMeant, type WorkKeys } from '../../rules/works/whichWork';
import { signedIn, teacher, type Endpoints } from '../endpoint';

function onePage({ pt, pageId }: { pt: number; pageId: number }, call: SignedInCall) {
  const page = printedPage(call.db, pageId, pt);
  if (!page) throw new Refusal('未找到该页码');
  return pageReply(call, page);
}

/** Whose writing a question is about: by default the child in use, or the teacher. */
function writerOf(call: SignedInCall, id: string | undefined, workId = ''): string {
  // An empty id falls back to the owner just as a missing one does, hence || and not ??.
  const writer = id || ownerIdOf(call);
  needStrokeRight(call, 'read', writer, [workId]);
  return writer;
}

function pagesOfWork(request: WorkKeys & { studentId?: string }, call: SignedInCall) {
  const { db, school } = call;
  const work = db.works.find(idOfWorkMeant(request));
  // A work that isn't found passes this test. Its qbId then goes on as sent, which is how a
  // notebook, kept in db.books, can be asked for here.
  if (work && !isWorkOpenTo(call, work)) throw forbidden();
  const workId = work?.id ?? request.qbId ?? '';
  const writer = writerOf(call, request.studentId, workId);
  const pages = db.books.find(workId) ? pagesOfBook(db, workId) : pagesOf(db, workId, db.students.find(writer)?.id);
  // Takes the first of the writer's pages that belongs to this work, so the result depends on the
  // order pagesOf gives. If the writer has pages 9, 5 and 3, and the work has 3, 4 and 5, the
  // indexes are -1, 2 and 0; the filter drops the -1 of the foreign page and latest is 2.
  const [latest] = school.strokes
    .pagesOf(writer)
    .map(({ pi, pt }) => pages.findIndex((page) => page.pageId === pi && page.paperTypeInt === pt))
    .filter((index) => index >= 0);
  // isPublish is 0 as soon as the work has one publication, and 1 while it has none.
  return {
    dataList: pages.map((page) => pageReply(call, page)),
    lastIndex: latest ?? 0,
    isPublish: db.publications.of(workId).length > 0 ? 0 : 1,
  };
}

function pagesOfQuestion({ qbtId, studentId }: { qbtId: string; studentId?: string }, call: SignedInCall) {
  const question = call.db.questions.get(qbtId);
  openWork(call, { qbId: question.workId });
  const writer = writerOf(call, studentId, question.workId);
  // For a family the right to read the writer's strokes isn't enough: the question must also be
  // one of that writer's.
  if (isFamily(call) && !isQuestionOf(question, writer)) throw forbidden();
  // Several boxes of a question can lie on one page. Boxes on pages 4, 4 and 5 give two replies,
  // in that order.
  const pageIds = new Set(boxesOf(call.db, question).map(({ printedPageId }) => printedPageId));
  return { dataList: [...pageIds].map((id) => pageReply(call, call.db.pages.get(id))) };
}

interface MarksQuestion {
  pageId: number;
  paperType: string;
  userOrStudentId: string;
}

function marksOnPage({ pageId, paperType, userOrStudentId }: MarksQuestion, call: SignedInCall): SavedMark[] {
  const { db } = call;
  const page = pageNamed(db, { pageId, paperType });
  // Nobody marks the pages of a research record.
  if (seenGroupsWith(call, userOrStudentId, page).length > 0) return [];
  // A page watched through a marking needs no stroke right of its own. The right is tested before
  // an unknown page is answered with an empty list.
  const studentId = isPageWatched(call, userOrStudentId, page)
    ? userOrStudentId
    : writerOf(call, userOrStudentId, page?.workId);
  if (!page) return [];
  const gets = callerGets(call, page.workId, studentId);
  return db.boxMarks
    .of(page.workId)
    .filter((marks) => marks.studentId === studentId && db.boxes.get(marks.boxId).printedPageId === page.id)
    .flatMap((marks) => savedMarks(call, marks, gets));
}

/**
 * Limits the written pages only. Pages on show are added after the cut, so 20 written ones and
 * another on show make 21.
 */
const mostRecent = 20;

/** The page on show in a marking stays among them when it has been cleared. */
function pagesLatelyWritten(call: SignedInCall, writerId: string): PrintedPage[] {
  const { db } = call;
  const written = pagesWrittenBy(call, writerId, isFamily(call) ? undefined : call).slice(0, mostRecent);
  const onShow = markingsShowing(db, writerId).flatMap((screen) => mainPageOf(db, screen, writerId) ?? []);
  // The Set compares by identity, so a page found both ways is merged only when both lists hold
  // the same record object.
  return [...new Set([...written, ...onShow])];
}

function recentPages({ userOrStudentId }: { userOrStudentId?: string }, call: SignedInCall) {
  const studentId = userOrStudentId || ownerIdOf(call);
  // The right to read gives the full list, a watched marking only the pages watched through it. A
  // caller with neither is refused.
  const mayReadAll = hasStrokeRight(call, 'read', studentId);
  if (!mayReadAll && markingsWatched(call, studentId).length === 0) throw forbidden();
  const userType = call.db.students.find(studentId) ? UserType.student : UserType.teacher;
  return {
    strokeFileDomains: (mayReadAll ? pagesLatelyWritten : pagesWatched)(call, studentId).map((page) => {
      const { pageId, paperType, paperTypeInt } = page;
      return { pageId, paperType, paperTypeInt, userType, studentId, maskPageDomain: pageReply(call, page) };
    }),
  };
}

export const pages: Endpoints = {
  '/qbms/bbbRest/queryOneMaskPage': signedIn(onePage),
  '/qbms/bbbRest/queryOwnQbMaskPages': signedIn(pagesOfWork),
  '/qbms/bbbRest/queryRecentlyMaskPages': signedIn(recentPages),
  '/qbms/bbbRest/queryOneQbtMaskPages': signedIn(pagesOfQuestion),
  '/qbms/userMarkCanvasData/queryUserMarkCanvasDatas': signedIn(marksOnPage),
  '/qbms/maskPageRest/queryFunctionMaskPageDetails': signedIn(() => functionPages),
  /** Reads the number that was last written at the desk: no handwriting is recognised here. */
  '/tesseract/picScanRest/getPicTextKD': teacher((_, { school }) => school.recognised.lastNumber),
};

/*
 * Answers requests for printed pages: a single one, those of a work or a question, those written
 * on lately, and the saved marks on one. For writing and marks, writerOf settles whose they are
 * and checks the right to read them. Page records are then turned into replies by pageReply.
 * Nothing is changed here, and some of the requests have a fixed answer.
 */
import type { SavedMark } from '@/domain/marking/savedMark';
import { functionPages } from '../records/functionPages';
import { savedMarks } from '../rules/marking/savedMarks';
import { pagesOfBook } from '../rules/notebooks/books';
import { boxesOf, isQuestionOf } from '../rules/questions/rows';
import { seenGroupsWith } from '../rules/research/rights';
import { needStrokeRight } from '../rules/strokeRights';
import { printedPage } from '../rules/strokes/storeStrokes';
import { isFamily, isWorkOpenTo, openWork, ownerIdOf } from '../rules/works/access';
import { callerGets } from '../rules/works/familyGets';
import { pageReply } from '../rules/works/pageReply';
import { idOfWorkMeant, type WorkKeys } from '../rules/works/whichWork';
import { pagesOf } from '../rules/works/workState';
import { signedIn, teacher, type Endpoints, type SignedInCall } from '../server/endpoint';
import { forbidden, Refusal } from '../server/refusal';

function onePage({ pt, pageId }: { pt: number; pageId: number }, call: SignedInCall) {
  // Both numbers are converted because a request may carry them as text.
  const page = printedPage(call.db, Number(pageId), Number(pt));
  if (!page) throw new Refusal('未找到该页码');
  return pageReply(call, page);
}

/** Whose writing a question is about: by default the child in use, or the teacher. */
function writerOf(call: SignedInCall, id: string | undefined, workId = ''): string {
  // The default also takes effect for an empty id. The right is checked for the default writer
  // too.
  const writer = id || ownerIdOf(call);
  needStrokeRight(call, 'read', writer, [workId]);
  return writer;
}

function pagesOfWork(request: WorkKeys & { studentId?: string }, call: SignedInCall) {
  const { db, school } = call;
  const work = db.works.find(idOfWorkMeant(request));
  if (work && !isWorkOpenTo(call, work)) throw forbidden();
  // An id that leads to no work is kept as sent, since it may be a notebook's, which the look-up
  // in db.books below decides.
  const workId = work?.id ?? request.qbId ?? '';
  const writer = writerOf(call, request.studentId, workId);
  // A notebook has the same pages for everybody. For a work the student's id is passed along; when
  // the writer is a teacher, no student is found and it is undefined.
  const pages = db.books.find(workId) ? pagesOfBook(db, workId) : pagesOf(db, workId, db.students.find(writer)?.id);
  // Takes the strokes' page list as latest first and finds the first entry that belongs to this
  // work. With pages 2, 3, 4 and writing on 9, 4, 2, the indexes are -1, 2, 0; the filter drops -1
  // and the latest is 2. Number and paper type must both match.
  const [latest] = school.strokes
    .pagesOf(writer)
    .map(({ pi, pt }) => pages.findIndex((page) => page.pageId === pi && page.paperTypeInt === pt))
    .filter((index) => index >= 0);
  // Without any writing the list opens at its first page. For isPublish 0 means that at least one
  // publication exists.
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
  // A family needs more than the open work: the question must also be one that this student has.
  if (isFamily(call) && !isQuestionOf(question, writer)) throw forbidden();
  // Several boxes can stand on one page; the set names each page once, in the order of the first
  // box on it.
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
  const page = db.pages.first((entry) => entry.pageId === Number(pageId) && entry.paperType === paperType);
  // Nobody marks the pages of a research record.
  if (seenGroupsWith(call, userOrStudentId, page).length > 0) return [];
  const studentId = writerOf(call, userOrStudentId, page?.workId);
  // Comes after writerOf, so a caller without the right is refused for an unknown page as well and
  // does not get an empty list.
  if (!page) return [];
  const gets = callerGets(call, page.workId, studentId);
  // Marks are kept by work, so they are narrowed here to this student and to boxes printed on this
  // page.
  return db.boxMarks
    .of(page.workId)
    .filter((marks) => marks.studentId === studentId && db.boxes.get(marks.boxId).printedPageId === page.id)
    .flatMap((marks) => savedMarks(call, marks, gets));
}

/**
 * The limit is applied before unknown pages are dropped: of 20 written pages, 3 of them not found,
 * 17 are returned.
 */
const mostRecent = 20;

function recentPages({ userOrStudentId }: { userOrStudentId?: string }, call: SignedInCall) {
  const { db, school, session } = call;
  const studentId = writerOf(call, userOrStudentId);
  const written = school.strokes.pagesOf(studentId).slice(0, mostRecent);
  return {
    strokeFileDomains: written.flatMap(({ pi, pt }) => {
      const page = printedPage(db, pi, pt);
      if (!page) return [];
      const { pageId, paperType, paperTypeInt } = page;
      // A teacher who asks about her own writing gets 2. Her students' writing, and whatever a
      // family asks for, gets 4.
      const userType = session.realm === 'teacher' && studentId === call.account.id ? 2 : 4;
      return { pageId, paperType, paperTypeInt, userType, studentId, maskPageDomain: pageReply(call, page) };
    }),
  };
}

export const pages: Endpoints = {
  '/qbms/bbbRest/queryOneMaskPage': signedIn(onePage),
  '/qbms/bbbRest/queryOwnQbMaskPages': signedIn(pagesOfWork),
  '/qbms/bbbRest/queryRecentlyMaskPages': signedIn(recentPages),
  '/qbms/bbbRest/queryOneQbtMaskPages': signedIn(pagesOfQuestion),
  // Every student has the pages of the work and no others.
  '/qbms/maskPageRest/queryStudentsExtendMaskPages': teacher(() => []),
  '/qbms/userMarkCanvasData/queryUserMarkCanvasDatas': signedIn(marksOnPage),
  '/qbms/maskPageRest/queryFunctionMaskPageDetails': signedIn(() => functionPages),
  // Nobody here has notebooks with pages of their own.
  '/qbms/maskPageRest/queryStudentsMaskPageDetailV2s': signedIn(() => ({
    ...{ studentNumPages: {}, oneStudentNumPages: {}, classOneStudentNumPages: {}, studentNumBindPages: {} },
  })),
  /** Reads the number that was last written at the desk: no handwriting is recognised here. */
  '/tesseract/picScanRest/getPicTextKD': teacher((_, { school }) => school.desk.lastNumber),
};

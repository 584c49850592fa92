import type { SavedMark } from '@/domain/marking/savedMark';
import { pagePixelsPerMillimetre, type MaskPageDomain } from '@/domain/pens/maskPage';
import { pageHeight, pageWidth } from '../drawings/worksheet';
import { functionPages } from '../records/functionPages';
import type { PrintedPage } from '../records/works';
import { openClass } from '../rules/rights';
import { needStrokeRight } from '../rules/strokeRights';
import { isWorkOpenTo } from '../rules/workRights';
import { signedIn, teacher, type Endpoints, type SignedInCall } from '../server/endpoint';
import { forbidden, Refusal } from '../server/refusal';

/** A page with what the apps want to know of its work. */
function maskPage(page: PrintedPage, { db, origin }: SignedInCall): MaskPageDomain & Record<string, unknown> {
  const { id, pageId, pageNumber, paperType, paperTypeInt, workId, sheet } = page;
  const work = db.works.find(workId);
  return {
    ...{ id, pageId, pageNumber, paperType, paperTypeInt, pageBgpUrl: `${origin}/pages/${id}.svg` },
    ...{ width: pageWidth, height: pageHeight },
    millWidth: Math.round(pageWidth / pagePixelsPerMillimetre),
    millHeight: Math.round(pageHeight / pagePixelsPerMillimetre),
    ...{ isLoadStroke: 1, isQueryHistory: 1, isQueryAll: 1 },
    ...{ qbId: work?.aid?.id ?? workId, realQbId: workId, subjectId: work?.subjectId, name: work?.name ?? sheet.title },
    ...(work?.aid ? { isQbOrQbr: 1, periodId: workId, periodIdList: [workId] } : { isQbOrQbr: 2 }),
    // A work opens whole, a page of a notebook alone, and only that may join the pages of another work.
    ...{ isJump: work ? 0 : 1, isAdd: work ? 1 : 0 },
  };
}

function onePage({ pt, pageId }: { pt: number; pageId: number }, call: SignedInCall) {
  const page = call.db.pages.first((entry) => entry.pageId === Number(pageId) && entry.paperTypeInt === Number(pt));
  if (!page) throw new Refusal('未找到该页码');
  return maskPage(page, call);
}

/** Whose writing a question is about: by default the child in use, or the teacher. */
function writerOf(call: SignedInCall, id: string | undefined): string {
  const { session, account } = call;
  const writer = id || (session.realm === 'parent' ? session.studentId : account.id) || '';
  needStrokeRight(call, 'read', writer);
  return writer;
}

interface WorkQuestion {
  qbId: string;
  /** The lesson, when `qbId` is a teaching aid. */
  periodId?: string | null;
  studentId?: string;
}

function pagesOfWork({ qbId, periodId, studentId }: WorkQuestion, call: SignedInCall) {
  const { db, school } = call;
  const id = periodId || qbId;
  const work = db.works.find(id);
  if (work && !isWorkOpenTo(call, work)) throw forbidden();
  const pages = db.pages.where(({ workId }) => workId === id).sort((a, b) => a.pageNumber - b.pageNumber);
  const [latest] = school.strokes
    .pagesOf(writerOf(call, studentId))
    .map(({ pi, pt }) => pages.findIndex((page) => page.pageId === pi && page.paperTypeInt === pt))
    .filter((index) => index >= 0);
  return {
    dataList: pages.map((page) => maskPage(page, call)),
    lastIndex: latest ?? 0,
    isPublish: work?.publications.length ? 0 : 1,
  };
}

/** One row for each student of a class that has the work. */
function studentsOfWork(
  { questionBankId, ctchClassId }: { questionBankId: string; ctchClassId: string },
  call: SignedInCall,
) {
  const { db } = call;
  const work = db.works.get(questionBankId);
  if (work.ownerId !== call.account.id) throw forbidden();
  openClass(call, ctchClassId);
  const hasWork = work.publications.some(({ classId }) => classId === ctchClassId);
  const seats = hasWork ? db.classStudents.where(({ classId }) => classId === ctchClassId) : [];
  return {
    baseReports: seats.map(({ studentId, studentNum }) => ({
      id: studentId,
      name: db.students.get(studentId).name,
      studentNum,
    })),
  };
}

interface MarksQuestion {
  pageId: number;
  paperType: string;
  userOrStudentId: string;
}

/** The marks on a student's page, as they were sent and with what the apps read of them first. */
function marksOnPage({ pageId, paperType, userOrStudentId }: MarksQuestion, call: SignedInCall): SavedMark[] {
  const studentId = writerOf(call, userOrStudentId);
  return call.db.marks
    .where((mark) => mark.studentId === studentId && mark.pageId === pageId && mark.paperType === paperType)
    .map(({ id, className, px, py, width, height, score, qbtId, points, ...look }) => ({
      ...{ id, className, px, py, width, height, score, qbtId },
      fullJson: JSON.stringify({ ...look, width, height }),
      pointArrayJson: points && JSON.stringify(points),
      url: className === 'Mark' ? `${call.origin}/marks/${look.type}.svg` : undefined,
    }));
}

const mostRecent = 20;

function recentPages({ userOrStudentId }: { userOrStudentId?: string }, call: SignedInCall) {
  const { db, school, session } = call;
  const studentId = writerOf(call, userOrStudentId);
  const written = school.strokes.pagesOf(studentId).slice(0, mostRecent);
  return {
    strokeFileDomains: written.flatMap(({ pi, pt }) => {
      const page = db.pages.first(({ pageId, paperTypeInt }) => pageId === pi && paperTypeInt === pt);
      if (!page) return [];
      const { pageId, paperType, paperTypeInt } = page;
      const userType = session.realm === 'teacher' && studentId === call.account.id ? 2 : 4;
      return { pageId, paperType, paperTypeInt, userType, studentId, maskPageDomain: maskPage(page, call) };
    }),
  };
}

export const pages: Endpoints = {
  '/qbms/bbbRest/queryOneMaskPage': signedIn(onePage),
  '/qbms/bbbRest/queryOwnQbMaskPages': signedIn(pagesOfWork),
  '/qbms/bbbRest/queryRecentlyMaskPages': signedIn(recentPages),
  '/qbms/bbbRest/queryOneQbClassBbbStudentV2s': teacher(studentsOfWork),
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

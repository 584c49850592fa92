/*
 * Lists question banks and shows a bank page by page. ownBanks and the endpoint for all banks
 * differ only in the banks they start from; listOf screens and pages both. onePage and catalogue
 * number pages alike, by their place in pagesOfAid, which strings the pages of all periods
 * together. A jumpPage from catalogue can therefore be sent back to onePage as qbPage, and a
 * change to that order must reach both.
 */
import type { SignedInCall } from '../../calls/call';
import { Page, type Paged } from '../../calls/paging';
import { areaIdsWithin } from '../../catalogues/lookups';
import { isAmong, matches } from '../../plain/matching';
import type { Database } from '../../records/database';
import type { PrintedPage } from '../../records/printedPages';
import type { Bank } from '../../records/textbooks';
import { isFamily, ownerIdOf } from '../../rules/caller';
import { pictureOfPage } from '../../rules/pages/pagePictures';
import { pagesOf } from '../../rules/pages/workPages';
import { pageBar } from '../../rules/questions/paging';
import { questionReply, withoutKeys } from '../../rules/questions/questionReply';
import { bankReply, periodsOf, userBankOf } from '../../rules/textbooks/banks';
import { isOfTextbook, type TextbookFilter } from '../../rules/textbooks/isOfTextbook';
import { worksGivenTo } from '../../rules/works/audience';
import { signedIn, teacher, type Endpoints } from '../endpoint';

interface Filter extends TextbookFilter {
  questionBankFullName?: string | null;
  qbType?: number;
  qbYear?: string;
  gradeIds?: string[];
  areaId?: string;
}

/**
 * All conditions must hold. The name matches on any part, with outer blanks of the search ignored,
 * and case counts. An areaId also takes in banks of the areas within it.
 */
const passes = (filter: Filter, bank: Bank) =>
  isOfTextbook(filter, bank) &&
  bank.name.includes(filter.questionBankFullName?.trim() ?? '') &&
  matches(filter.qbType, bank.qbType) &&
  matches(filter.qbYear, bank.year) &&
  isAmong(filter.gradeIds, bank.gradeId) &&
  (!filter.areaId || areaIdsWithin(filter.areaId).includes(bank.areaId ?? ''));

function listOf(banks: Bank[], filter: Paged<Filter>, call: SignedInCall) {
  // Screening comes before paging, so that Page is given all matches and not just one page of
  // them.
  const listed = banks.filter((bank) => passes(filter, bank));
  const { rows, total } = new Page(listed, filter, (bank) => bankReply(call, bank));
  return { qbList: rows, total };
}

/** A teacher's are those that she has added, a family's those that its child was given work from. */
function ownBanks(filter: Paged<Filter>, call: SignedInCall) {
  const { db } = call;
  // For a teacher this stays empty, so userBankOf alone decides below; for a family either reason
  // is enough.
  const given = isFamily(call) ? worksGivenTo(db, ownerIdOf(call)).map(({ bankId }) => bankId) : [];
  const own = db.banks.where(({ id }) => given.includes(id) || userBankOf(call, id) !== undefined);
  return listOf(own, filter, call);
}

/** An aid's pages through all its periods. */
const pagesOfAid = (db: Database, bankId: string) =>
  periodsOf(db, db.banks.get(bankId).id).flatMap(({ id }) => pagesOf(db, id));

function pictureOf({ db, origin }: SignedInCall, page: PrintedPage) {
  // Boxes are kept by work, so those on its other pages have to be dropped.
  const boxes = db.boxes.of(page.workId).filter(({ printedPageId }) => printedPageId === page.id);
  // Boxes are stored by their edges and sent as corner and size: left 10 and right 60 become px 10
  // and width 50.
  return {
    picUrl: origin + pictureOfPage(page),
    userMarkCanvasDatas: boxes.map(({ id, left, top, right, bottom, questionId }) => ({
      id,
      px: left,
      py: top,
      width: right - left,
      height: bottom - top,
      questionBankTopicDomain: questionReply(db, db.questions.get(questionId), withoutKeys),
    })),
  };
}

function onePage({ questionBankId, qbPage }: { questionBankId: string; qbPage?: number }, call: SignedInCall) {
  const pages = pagesOfAid(call.db, questionBankId);
  // Without pages there is nothing for the bar to point at, so the reply is empty.
  if (pages.length === 0) return {};
  // Numbers run from 1 through the whole bank, whatever is printed on the paper. With periods of 3
  // and 2 pages, the second page of the second period is 5.
  const pageNumbers = pages.map((_, index) => index + 1);
  const bar = pageBar(qbPage, pageNumbers);
  // Relies on pageBar choosing one of the numbers it was given; less 1, that is the index.
  const page = pages[bar.qbPage - 1]!;
  // A page without a picture still sends the bar, so that the reader can move on.
  return { ...bar, qbZipPicDomain: page.hasNoPicture ? undefined : pictureOf(call, page) };
}

function catalogue({ questionBankId }: { questionBankId: string }, { db }: SignedInCall) {
  // One id per page, so a period appears as often as it has pages, and one without pages gets no
  // entry.
  const periodIds = pagesOfAid(db, questionBankId).map(({ workId }) => workId);
  // The set keeps the order of first appearance, and indexOf finds a period's first page. Pages of
  // periods a, a, a, b, b give a jumpPage of 1 for a and 4 for b.
  const dateList = [...new Set(periodIds)].map((id) => ({
    id,
    topicContent: db.works.get(id).name,
    jumpPage: periodIds.indexOf(id) + 1,
  }));
  return { dateList };
}

export const banks: Endpoints = {
  '/qbms/qbRest/queryOwnCheckQuestionBanks': signedIn(ownBanks),
  '/qbms/qbRest/queryAllBkQuestionBanks': teacher<Paged<Filter>>((filter, call) =>
    listOf(call.db.banks.all(), filter, call),
  ),
  '/qbms/prepareLessonRest/queryOneQbOnePagePic': teacher(onePage),
  '/qbms/qbtNeatenRest/queryNewNeatenQbts': teacher(catalogue),
};

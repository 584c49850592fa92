/*
 * Answers the lists of works and teaching aids for teachers and families alike. A handler picks a
 * source by who is calling (works made, works given, or the periods of a bank), narrows it with
 * the shared filter in passes, and has workReply form the entries. The lists of works are put in
 * order by newestFirst; periods and aids keep the order in which they are found.
 */
import type { Caller, SignedInCall } from '../../calls/call';
import { Page, type Paged } from '../../calls/paging';
import { matches } from '../../plain/matching';
import type { Work } from '../../records/works';
import { isFamily, ownerIdOf } from '../../rules/caller';
import { hasPages } from '../../rules/pages/workPages';
import { bankDomain, periodsOf, userBankOf } from '../../rules/textbooks/banks';
import { isOfTextbook, type TextbookFilter } from '../../rules/textbooks/isOfTextbook';
import { isTemplateOfSchool, ownPublications, owns } from '../../rules/works/access';
import { worksGivenTo } from '../../rules/works/audience';
import { workReply } from '../../rules/works/workReply';
import { signedIn, type Endpoints } from '../endpoint';

const mostRecent = 10;

interface Filter extends TextbookFilter {
  classId?: string | null;
  /** 0: only what is on paper that pens know. */
  isPenWrite?: number;
}

/** A work counts from when it came to the caller: by being made, or else by being published. */
function newestFirst(call: Caller, works: Work[]) {
  // A work that came through several publications takes the time of the latest. The 0 keeps
  // Math.max from giving -Infinity when there is none, and puts such a work at the end.
  const timeOf = (work: Work) =>
    owns(call, work) ? work.createTime : Math.max(0, ...ownPublications(call, work).map((entry) => entry.createTime));
  // Times are worked out once for each work, not at each comparison. The sort is stable, so
  // reversing first puts the later of two equal entries ahead: A, B, C with times 5, 5, 7 become
  // C, B, A.
  return works
    .map((work) => ({ work, time: timeOf(work) }))
    .reverse()
    .sort((a, b) => b.time - a.time)
    .map(({ work }) => work);
}

/**
 * Card templates, isCardTemplate 0, are kept out here; works reaches them through sourceOf.
 */
const madeBy = (call: Caller) => call.db.works.where((work) => owns(call, work) && work.isCardTemplate !== 0);
const givenTo = (call: Caller) => worksGivenTo(call.db, ownerIdOf(call));
const isPublished = (call: Caller, work: Work, classId?: string | null) =>
  ownPublications(call, work, classId).length > 0;

/**
 * Each condition lets a work through when its filter isn't set. For classId that covers null,
 * undefined and an empty string; for isPenWrite, any value but 0.
 */
const passes = (call: Caller, filter: Filter, work: Work) =>
  isOfTextbook(filter, work) &&
  (filter.isPenWrite !== 0 || hasPages(call.db, work)) &&
  (!filter.classId || isPublished(call, work, filter.classId));

function recentWorks(_: object, call: SignedInCall) {
  // A teacher hasn't made the periods of a bank, so those she has published are added to her own
  // works. A family gets what was given to it, periods included.
  const others = isFamily(call)
    ? givenTo(call)
    : call.db.works.where((work) => !!work.bankId && isPublished(call, work));
  return newestFirst(call, [...madeBy(call), ...others])
    .slice(0, mostRecent)
    .map((work) => ({ ...workReply(call, work), qbName: call.db.banks.find(work.bankId)?.name }));
}

interface WorkFilter extends Filter {
  qrType?: number;
  isCard?: number;
  isCardTemplate?: number;
  makeUserType?: number;
}

/**
 * Asking for templates wins over the other fields and over who calls. A family otherwise gets the
 * works given to it without periods of banks, unless makeUserType 4 comes together with isCard 1,
 * which asks for the papers it made itself.
 */
function sourceOf(call: Caller, { isCardTemplate, makeUserType, isCard }: WorkFilter): Work[] {
  if (isCardTemplate === 0) return call.db.works.where((work) => isTemplateOfSchool(call, work));
  const asksForOwnPapers = makeUserType === 4 && isCard === 1;
  return isFamily(call) && !asksForOwnPapers ? givenTo(call).filter(({ bankId }) => !bankId) : madeBy(call);
}

function works(filter: Paged<WorkFilter>, call: SignedInCall) {
  // The source is filtered before sorting, so times are worked out only for works that are listed.
  const isListed = (work: Work) =>
    matches(filter.qrType, work.qrType) && matches(filter.isCard, work.isCard) && passes(call, filter, work);
  const all = newestFirst(call, sourceOf(call, filter).filter(isListed));
  return new Page(all, filter, (work) => workReply(call, work, filter.classId));
}

/** A teacher has every period of an aid that she has added; what she has published stays hers without it. */
const periodsFor = (call: Caller, bankId: string, filter: Filter) =>
  periodsOf(call.db, bankId).filter(
    (period) => passes(call, filter, period) && (userBankOf(call, bankId) !== undefined || isPublished(call, period)),
  );

function aids(filter: Filter & { type?: number }, call: SignedInCall) {
  // Only a teacher's list without a class is limited to the banks she has added. With a class, a
  // bank also shows if she has published one of its periods there.
  const isOwnList = !isFamily(call) && !filter.classId;
  // The type defaults to 1. A bank of which periodsFor leaves no period is dropped, so an aid that
  // is listed doesn't open empty under the same filter.
  return call.db.banks
    .where(({ id, qbType }) => qbType === (filter.type ?? 1) && (!isOwnList || userBankOf(call, id) !== undefined))
    .filter(({ id }) => periodsFor(call, id, filter).length > 0)
    .map((bank) => ({ id: bank.id, questionBankId: bank.id, questionBankDomain: bankDomain(bank) }));
}

function periods(filter: Filter & { questionBankId: string }, call: SignedInCall) {
  const listed = periodsFor(call, filter.questionBankId, filter);
  const userPeriodDomains = listed.map((period) => workReply(call, period, filter.classId));
  // With nothing to show the answer is an empty array, not one entry with an empty list.
  return listed.length > 0 ? [{ userPeriodDomains }] : [];
}

export const workLists: Endpoints = {
  '/qbms/userPeriodRest/queryOwnRecentlyQbsV2': signedIn(recentWorks),
  '/qbms/questionRegroupRest/queryOwnQuestionRegroupsV2': signedIn(works),
  '/qbms/userPeriodRest/queryOwnUserQbsV2': signedIn(aids),
  '/qbms/userPeriodRest/queryOwnUserPeriodQbsV2': signedIn(periods),
};

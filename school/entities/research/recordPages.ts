/*
 * Shows the pages of a research record and moves page groups between records. Written pages hang
 * on a record in groups, photos as links, and pagesOf flattens both into one list. candidates
 * finds the records that could be merged or that observe a course; mergeInto takes other records
 * into one, and split gives chosen groups records of their own. Both changes need an own record
 * that is not archived, and make their checks before they write.
 */
import { LinkKind, photoPage, type OcMaskPage } from '@/domain/research/openCourse';
import type { SignedInCall } from '../../calls/call';
import { Refusal } from '../../plain/refusal';
import type { ResearchRecord } from '../../records/research';
import { linksOf } from '../../rules/research/links';
import { addRecordOf } from '../../rules/research/notebooks';
import { groupsOf, isArchived, needUnarchived } from '../../rules/research/pageGroups';
import { groupReply, recordReply } from '../../rules/research/recordReply';
import { merge, mergeable, mergeObstacle, touch } from '../../rules/research/records';
import { ownRecord, owns, seenRecord } from '../../rules/research/rights';
import { addressOf } from '../../rules/uploads';
import { needing, teacher, type Endpoints } from '../endpoint';

/** Pen pages, then photos. */
function pagesOf({ openCourseId }: { openCourseId: string }, call: SignedInCall): OcMaskPage[] {
  const { db, school } = call;
  const record = seenRecord(call, openCourseId);
  // Another server leaves it to the record whose writing they show, and of which time.
  const untold = school.isAnother && { userId: undefined, isQueryHistory: undefined };
  // The id joins group and page, since the same pageId may occur in two groups: page 3 of group g
  // becomes g-3. The spread comes last so that its undefined values replace those set above it.
  const written = groupsOf(db, record).flatMap((group) =>
    groupReply(call, group).maskPageDomains.map((page) => ({
      id: `${group.id}-${page.pageId}`,
      isQueryHistory: page.isQueryHistory,
      maskPageDomain: page,
      ...(untold && { ...untold, maskPageDomain: { ...page, ...untold } }),
    })),
  );
  // Photos have no page number or paper type, so both are 0, and photoPage in isQueryHistory tells
  // them from written pages.
  const photos = linksOf(db, record, LinkKind.photo).map((link) => ({
    id: link.id,
    isQueryHistory: photoPage,
    maskPageDomain: {
      pageId: 0,
      paperTypeInt: 0,
      pageBgpUrl: addressOf(call, link.path),
      // Another server may not have measured it.
      ...(!call.school.isAnother && link.size),
    },
  }));
  return [...written, ...photos];
}

interface CandidatesQuestion {
  type: number;
  /** The record that would take them. */
  id?: string;
  /** Asks for the observations of this course instead. */
  openCourseId?: string | number;
}

function candidates({ type, id, openCourseId }: CandidatesQuestion, call: SignedInCall) {
  const { db, session, school } = call;
  // Stays empty when no id was sent, which isOffered below relies on.
  const target = id && ownRecord(call, id);
  // Another server names those of colleagues, too, and not their school.
  const isOfAll = school.isAnother && openCourseId !== undefined;
  // Two questions in one: with openCourseId only the tie to that course counts, without it the
  // record must have an autoId and nothing in the way of merging. Where no target was named, a
  // copy of the record itself takes its place, so the two can differ only in organId.
  const isOffered = (record: ResearchRecord) =>
    openCourseId === undefined
      ? // The app chooses among those for a new observation by its course, which isn't known here.
        record.autoId && !mergeObstacle(db, record, target || { ...record, organId: session.organId ?? '' })
      : record.tiedId === openCourseId;
  // The target is left out by its id, since it can't be merged into itself. Ownership is asked
  // unless isOfAll holds.
  return db.researchRecords
    .where((record) => (isOfAll || owns(call, record)) && record.type === type && record.id !== id)
    .filter((record) => isOffered(record) && !isArchived(db, record))
    .sort((a, b) => b.createTime - a.createTime)
    .map((record) => ({ ...recordReply(call, record), ...(isOfAll && { organId: undefined }) }));
}

function mergeInto({ id, mergeOpenCourseIds }: { id: string; mergeOpenCourseIds: string[] }, call: SignedInCall) {
  const target = ownRecord(call, id);
  needUnarchived(call.db, target);
  // mergeable is evaluated before merge starts, so a refusal there leaves the target as it was.
  merge(call, target, mergeable(call, target, mergeOpenCourseIds));
}

/**
 * Each leaving group becomes a record through addRecordOf; the groups not named stay with this
 * one.
 */
function split({ id, hwMps }: { id: string; hwMps: { id: string }[] }, call: SignedInCall) {
  const { db } = call;
  const record = ownRecord(call, id);
  needUnarchived(db, record);
  const all = groupsOf(db, record);
  // Counting catches foreign and repeated ids alike. Of groups A, B and C, asking for A and B
  // finds 2 of 2 and leaves C; asking for A twice finds 1 of 2 and is refused, as is asking for
  // all three.
  const leaving = all.filter((group) => hwMps.some((asked) => asked.id === group.id));
  if (leaving.length !== hwMps.length) throw new Refusal('页码不属于该记录');
  if (leaving.length === all.length) throw new Refusal('至少需要保留一组页码');
  // Relies on the school of the record listing its type; create in records.ts checks the type
  // against the caller's school.
  const kind = db.researchKinds.of(record.organId).find(({ type }) => type === record.type)!;
  for (const group of leaving) addRecordOf(db, group, kind);
  touch(record);
}

export const recordPages: Endpoints = {
  '/qbms/maskPageRest/queryOneUserOcMaskPageV3': teacher(pagesOf),
  '/qbms/openCourseRest/queryMergeOpenCourseDetailV3s': teacher(candidates),
  '/qbms/openCourseRest/queryOpenCourseSplitPageIds': teacher<{ id: string }>(({ id }, call) =>
    recordReply(call, ownRecord(call, id)),
  ),
  '/qbms/openCourseRest/mergeOpenCourse': teacher(mergeInto),
  '/qbms/openCourseRest/splitOpenCourse': teacher(needing(['hwMps'], split)),
};

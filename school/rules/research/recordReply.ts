/*
 * Builds the full reply for a research record as one viewer sees it. recordReply gathers the
 * owner, chapter, page groups, links, praises and appraisals, and the helpers above it each supply
 * a part. Who is calling matters in three ways: listeners' scores are shown only to some, a
 * manager's own appraisal goes before others, and the praise flag is the caller's own.
 */
import { Classify } from '@/domain/research/appraisal';
import { LinkKind, RecordKind, type OpenCourse, type PageGroup } from '@/domain/research/openCourse';
import type { SignedInCall } from '../../calls/call';
import { gradeOf, subjectOf } from '../../catalogues/lookups';
import type { Database } from '../../records/database';
import type { ResearchRecord, WrittenGroup } from '../../records/research';
import { pageReply } from '../pages/pageReply';
import { chapterReply } from '../textbooks/chapters';
import { appraisalBy, appraisalsOf, averageScore, listenersResult, resultOf } from './appraisals';
import { linksOf, tiesOf } from './links';
import { groupsOf, isArchived, pagesOfGroup } from './pageGroups';
import { oversees, owns } from './rights';

/**
 * Flags in the reply are reversed: 0 means yes and 1 means no. An empty count therefore gives 1.
 */
const flag = (isSo: unknown) => (isSo ? 0 : 1);
/**
 * Passes undefined through, so a lookup that finds nothing leaves the field undefined. Only id and
 * name are copied out.
 */
const named = (record?: { id: string; name: string }) => record && { id: record.id, name: record.name };

export function groupReply(call: SignedInCall, group: WrittenGroup): Required<PageGroup> {
  const { id, bookId, ownerId, archiveId } = group;
  // Pages of an archived group also carry the archive's id as recordId; those of a live group go
  // without both extra fields.
  const maskPageDomains = pagesOfGroup(call.db, group).map((page) => ({
    ...pageReply(call, page),
    userId: ownerId,
    marks: page.commentBoxes,
    ...(archiveId && { recordId: archiveId, isQueryHistory: 0 }),
  }));
  return { id, qbId: bookId, name: call.db.books.get(bookId).name, maskPageDomains };
}

function chapterFields(db: Database, chapterId?: string) {
  const chosen = db.chapters.find(chapterId);
  if (!chosen) return {};
  // A chapter with a parent is sent as a pair, the parent as chapterDomain and the chosen one as
  // chapterKnowledgeDomain. A chapter without a parent fills chapterDomain itself and leaves the
  // other undefined.
  const parent = db.chapters.find(chosen.parentId);
  return {
    chapterKnowledgeId: chosen.id,
    chapterDomain: chapterReply(parent ?? chosen),
    chapterKnowledgeDomain: parent && named(chosen),
  };
}

/** The viewer's own result, else the latest. */
function managersResult({ db, account }: SignedInCall, record: ResearchRecord, classify: number) {
  // Index 0 is the latest because appraisalsOf returns the newest first.
  const saved = appraisalBy(db, record, classify, account.id) ?? appraisalsOf(db, record, classify)[0];
  return saved && resultOf(db, record, classify, saved);
}

/** What listeners gave is for the record's owner and for managers. */
function listenersFields(call: SignedInCall, record: ResearchRecord): Partial<OpenCourse> {
  const { db } = call;
  // This guards the scores and levels only; isOcScore goes to every viewer and tells merely
  // whether an appraisal exists.
  const mayKnow = owns(call, record) || oversees(call, record);
  if (record.type === RecordKind.course) {
    // A course can have many listeners, so it counts their appraisals and shows an average.
    const isOcScore = flag(appraisalsOf(db, record, Classify.listener).length);
    return { isOcScore, ...(mayKnow && { avgScore: averageScore(db, record) }) };
  }
  // Any other record shows the single result that its owner gave to the tied course.
  const result = listenersResult(db, record);
  return { isOcScore: flag(result), ...(mayKnow && { ocScore: result?.allScore, ocLevel: result?.allLevel }) };
}

export function recordReply(call: SignedInCall, record: ResearchRecord): OpenCourse {
  const { db, account } = call;
  // For a course createTime is the time of the lesson, which is why it is sent again as startTime;
  // other types leave startTime undefined.
  const { id, type, name, ownerId, organId, gradeId, subjectId, createTime, updateTime, dateNum, place } = record;
  const owner = named(db.accounts.find(ownerId));
  // Built once and used twice, grouped in hwMps and as one flat list of pages in maskPageDomains.
  const hwMps = groupsOf(db, record).map((group) => groupReply(call, group));
  // Either result may be undefined; its flag is then 1 and its score and level stay undefined.
  const bySchool = managersResult(call, record, Classify.school);
  const byDistrict = managersResult(call, record, Classify.district);
  const praises = db.praises.of(id);
  const has = (kind: number) => flag(linksOf(db, record, kind).length);
  // The order of the spreads counts: isReadAdminLead has to follow record.marks to override it, so
  // that a viewer who is not the owner gets 0 instead of the owner's own mark.
  return {
    id,
    type,
    name,
    organId,
    gradeId,
    subjectId,
    createTime,
    updateTime,
    dateNum,
    place,
    autoId: record.autoId,
    userId: ownerId,
    userDomain: owner,
    tempName: owner?.name,
    createId: record.creatorId,
    organDomain: named(db.organs.find(organId)),
    gradeDomain: named(gradeOf(gradeId)),
    subjectDomain: subjectOf(subjectId),
    ...chapterFields(db, record.chapterId),
    startTime: type === RecordKind.course ? createTime : undefined,
    isListenOutOc: record.scope,
    openCourseId: record.tiedId,
    openCourseRelaDomain: named(db.researchRecords.find(record.tiedId)),
    ocSfDomains: tiesOf(db, record),
    hwMps,
    maskPageDomains: hwMps.flatMap((group) => group.maskPageDomains),
    ...listenersFields(call, record),
    isAdmin: flag(bySchool),
    adminScore: bySchool?.allScore,
    adminLevel: bySchool?.allLevel,
    isLead: flag(byDistrict),
    leadScore: byDistrict?.allScore,
    leadLevel: byDistrict?.allLevel,
    ...record.marks,
    isReadAdminLead: owns(call, record) ? record.marks.isReadAdminLead : 0,
    isSfHistory: flag(isArchived(db, record)),
    isPraise: flag(praises.some(({ userId }) => userId === account.id)),
    praiseCount: praises.length,
    isQbr1: has(LinkKind.homework),
    isQbr3: has(LinkKind.handout),
    isCourse: has(LinkKind.courseware),
    isAttach: has(LinkKind.attachment),
  };
}

import type { Named } from '@/domain/account/user';
import type { MaskPageDomain } from '@/domain/pens/maskPage';
import type { Work } from '@/domain/works/work';

/** The `type` of a research record. Higher values are kinds of meeting that a school defines. */
export const RecordKind = { course: 1, observation: 2, preparation: 3, meeting: 4 } as const;
export const isMeeting = (type: number) => type < RecordKind.course || type > RecordKind.preparation;

/** `isListenOutOc`: to whom a course is open, or where an observed one is held. */
export const Scope = { district: 0, school: 1 } as const;

/** The `type` of a link or file. */
export const LinkKind = { homework: 1, handout: 3, courseware: 4, course: 5, photo: 6, attachment: 9 } as const;

/** A kind of record that a school keeps. */
export interface OcTypeOrgan {
  type: number;
  name: string;
  /** Of the notebooks that feed it. */
  hwType?: number;
}

/** A place for a comment on a printed form, in page pixels. */
export interface CommentBox {
  topx: number;
  topy: number;
  bottomx: number;
  bottomy: number;
}

export interface RecordPage extends MaskPageDomain {
  id?: string;
  /** Whose writing it shows. */
  userId?: string;
  marks?: CommentBox[];
}

/** `isQueryHistory` of a page that is an uploaded photo. */
export const photoPage = 9;

export interface OcMaskPage {
  id: string;
  isQueryHistory?: number;
  maskPageDomain?: RecordPage;
}

/** What has pages under a name: a record, or one of its groups. */
export interface NamedPages extends Named {
  maskPageDomains?: RecordPage[];
}

/** The pages of one notebook that came to a record together. */
export interface PageGroup extends NamedPages {
  qbId: string;
}

/** A link or file of a record. */
export interface OcSf {
  id: string;
  type: number;
  openCourseId: string;
  otherId?: string;
  name?: string;
  relaUrl?: string;
  createTime?: number;
  publicOpenCourseDomain?: Named;
  questionRegroupDomain?: Work;
}

/** A chapter and the semester of its textbook, without which the picker can't open on it. */
export interface FoundChapter extends Named {
  semesterId?: string;
}

export interface RecordChapter extends Named {
  gradeId?: string;
  subjectId?: string;
  editionId?: string;
  semester?: number | string;
}

/** A teaching-research record of any kind. Its flags say yes with 0, unless noted. */
export interface OpenCourse extends NamedPages {
  type: number;
  userId: string;
  userDomain?: Named;
  tempName?: string;
  /** Who entered it: a course may be entered for a colleague. */
  createId?: string;
  organId?: string;
  organDomain?: Named;
  gradeId?: string;
  subjectId?: string;
  gradeDomain?: Named;
  subjectDomain?: Named;
  chapterKnowledgeId?: string;
  chapterDomain?: RecordChapter;
  chapterKnowledgeDomain?: Named;
  createTime: number;
  updateTime?: number;
  startTime?: number;
  /** The lesson's period of the day. */
  dateNum?: number;
  place?: string;
  isListenOutOc?: number;
  /** Of an observation the observed course, of a course its preparation. */
  openCourseId?: string;
  openCourseRelaDomain?: Named;
  /** Of a preparation: its courses. */
  ocSfDomains?: OcSf[];
  hwMps?: PageGroup[];
  /** Set on a record that writing has made. */
  autoId?: string;
  /** What the owner of an observation gave the lesson. */
  ocScore?: number;
  ocLevel?: string;
  /** Of an observation: its owner has appraised; of a course: a listener has. */
  isOcScore?: number;
  avgScore?: number;
  /** Appraised by the school, with this result. */
  isAdmin?: number;
  adminScore?: number;
  adminLevel?: string;
  /** The same by the district. */
  isLead?: number;
  leadScore?: number;
  leadLevel?: string;
  isAdminRead?: number;
  isLeadRead?: number;
  /** 1: the owner has an appraisal to read. */
  isReadAdminLead?: number;
  /** Marked as quality. */
  isShareAdmin?: number;
  isShareLead?: number;
  /** Archived with its notebook. */
  isSfHistory?: number;
  isPraise?: number;
  praiseCount?: number;
  /** Has homework, a handout, courseware, an attachment. */
  isQbr1?: number;
  isQbr3?: number;
  isCourse?: number;
  isAttach?: number;
}

export const ownerName = ({ userDomain, tempName }: Pick<OpenCourse, 'userDomain' | 'tempName'>) =>
  userDomain?.name || tempName || '';

export const gradeAndSubject = ({ gradeDomain, subjectDomain }: OpenCourse) =>
  (gradeDomain?.name ?? '') + (subjectDomain?.name ?? '');

export function chapterOf({
  chapterKnowledgeId,
  chapterKnowledgeDomain,
  chapterDomain,
}: OpenCourse): FoundChapter | undefined {
  const chapter = chapterKnowledgeDomain ?? chapterDomain;
  return (
    chapter && {
      id: chapterKnowledgeId || chapter.id,
      name: chapter.name,
      semesterId: String(chapterDomain?.semester ?? ''),
    }
  );
}

export const isArchived = (record: Pick<OpenCourse, 'isSfHistory'>) => record.isSfHistory === 0;

/** The pages of a record. Where they don't tell whose writing they show, and of which time, the record does. */
export const pagesOfRows = (
  record: Pick<OpenCourse, 'userId' | 'isSfHistory'>,
  rows?: (OcMaskPage | null)[] | null,
): RecordPage[] =>
  (rows ?? []).flatMap((row) => {
    const page = row?.maskPageDomain;
    if (!page) return [];
    const isQueryHistory = row.isQueryHistory ?? page.isQueryHistory ?? (isArchived(record) ? 0 : undefined);
    return { ...page, userId: page.userId || record.userId, id: row.id, isQueryHistory };
  });

export const isAppraisedByManager = (record: OpenCourse) => record.isAdmin === 0 || record.isLead === 0;

/** What listeners gave: a school may say 0 as long as nobody has appraised. */
export const givenScore = ({ isOcScore }: OpenCourse, score?: number) => (isOcScore === 0 || score ? score : undefined);

/** The district's result wins over the school's, and a level over a score. Who only comments gives neither. */
export function managersResult(record: OpenCourse): string | number | undefined {
  const ofDistrict = record.isLead === 0 ? record.leadLevel || record.leadScore : undefined;
  return ofDistrict || (record.isAdmin === 0 ? record.adminLevel || record.adminScore : undefined);
}

/** Of a record that is offered, a school may tell only the name and pages. */
const areAlike = (one?: string, other?: string) => !one || !other || one === other;

/**
 * Whether a merge may be offered. Records stay with their owner and in their school. An observation by which its owner has
 * appraised a course goes only into another one of that course, or the appraisal would be lost.
 */
export const goesInto = (record: Partial<OpenCourse>, target: Partial<OpenCourse>) =>
  areAlike(record.organId, target.organId) &&
  areAlike(record.userId, target.userId) &&
  (record.isOcScore !== 0 || record.openCourseRelaDomain?.id === target.openCourseRelaDomain?.id);

export const linkedCourses = ({ ocSfDomains = [] }: OpenCourse): Named[] =>
  ocSfDomains.flatMap(({ publicOpenCourseDomain }) => publicOpenCourseDomain ?? []);

/** Chosen in place of an observed course that the district's list lacks. */
export const notFoundCourse = { id: -1 } as const;
export type CourseChoice = OpenCourse | typeof notFoundCourse;
export const isFound = (choice: CourseChoice): choice is OpenCourse => choice.id !== notFoundCourse.id;

export const recordPdfName = (record: OpenCourse, kindName: string) =>
  `${(ownerName(record) + record.name).replaceAll('/', ',')}的${kindName}记录.pdf`;

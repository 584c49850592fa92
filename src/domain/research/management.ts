import type { Named, OrganDomain } from '@/domain/account/user';

/** What the user manages of the research of others. */
export interface KbSet {
  organDomains?: OrganDomain[];
  /** Of a district's manager only. */
  districtId?: string;
  /** 3: grades and subjects that the school assigned. */
  type?: number;
  /** With `type` 3, 0: may assign them to others, too. */
  isManage?: number;
  gradeDomains?: Named[];
  subjectDomains?: Named[];
}

/** The `type` of a set that a school has assigned. */
export const taskType = 3;

export const assignsTasks = ({ type, isManage }: KbSet) => type === taskType && isManage === 0;

/** The right to manage research. */
export const ResearchRole = { unknown: -1, none: 0, administrator: 1, district: 2, assigned: 3 } as const;

interface OfTeacher {
  userId: string;
  userDomain?: Named;
  tempName?: string;
}

/** The grades and subjects that a school has given a teacher to manage. */
export interface KbSetTask extends OfTeacher, Pick<KbSet, 'gradeDomains' | 'subjectDomains'> {
  id: string;
  gradeIds?: string[];
  subjectIds?: string[];
}

/** A teacher's records of one kind. */
export interface UserOcSum extends OfTeacher {
  id: string;
  organId: string;
  /** `checkCount`: how many the manager has not viewed. */
  userCheckOcDomain?: { checkCount?: number; userOcSumId?: string };
}

/** A teacher whom a manager spot-checks. */
export interface UserOcFavorite {
  id: string;
  favoriteOrganId: string;
  favoriteType: number;
  /** The teacher. */
  favoriteId: string;
  favoriteUserDomain?: Named;
  organId?: string;
  /** The manager. */
  userId?: string;
  ocType: number;
}

/** A row of the data board. */
export interface OpenCourseReportUser extends Partial<OfTeacher> {
  name?: string;
  subjectName?: string;
  gradeName?: string;
  openCount?: number;
  listenCount?: number;
  listenOutCount?: number;
  listenShareCount?: number;
  prepareCount?: number;
  prepareShareCount?: number;
  conferenceCount?: number;
  userOcTypeMap?: Record<string, { name: string; totalCount: number }>;
}

/** A research notebook of the user. */
export interface BTHwDetail {
  hwId: string;
  name: string;
  createTime: number;
  userOrStudentId: string;
}

/** How far the archiving of a notebook is. */
export interface CleanProgress {
  currentStep?: number;
  currentStepString?: string;
  extendCurrentStepString?: string;
}

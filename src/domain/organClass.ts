import type { Named } from './user';

/** A class of a school, or a study group that a teacher made. */
export interface OrganClass extends Named {
  gradeId?: string;
  /** Only when the list was asked for it. */
  gradeDomain?: Named & { simpleName?: string };
  /** Written before a student number on paper. */
  classNum?: number;
  /** The year of enrolment. */
  seriesName?: string;
  studentCount?: number;
  createTime?: number;
  headTeacherId?: string;
}

/** A class as a work names it that is published there. */
export interface PublishedClass {
  classId: string;
  className: string;
}

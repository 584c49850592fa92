import type { Named } from '@/domain/account/user';

/** Stands for no class where one is asked for. */
export const noClassId = '999999999';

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

/** The classes with the one of that id first, which has changed places with the one that was. */
export function classFirst(classes: PublishedClass[], id?: string): PublishedClass[] {
  const place = classes.findIndex(({ classId }) => classId === id);
  return place < 0 ? classes : classes.with(place, classes[0]!).with(0, classes[place]!);
}

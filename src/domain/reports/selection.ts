import type { Named } from '@/domain/account/user';
import type { OrganClass } from '@/domain/classes/organClass';

/** A work that the learning report can be about. With `isQbOrQbr` 3 it is a period, and `qbId` its teaching aid. */
export interface WorkEntry extends Named {
  isQbOrQbr: number;
  qbId?: string;
}

export interface Selection {
  gradeId: string;
  classList: OrganClass[];
  works: WorkEntry[];
}

export const mostWorks = 10;

/** Another grade has other classes, and other classes have other works. */
export const withGrade = (gradeId: string): Selection => ({ gradeId, classList: [], works: [] });
export const withClasses = ({ gradeId }: Selection, classList: OrganClass[]): Selection => ({
  gradeId,
  classList,
  works: [],
});

/** What "all" makes of the picked ones: as many as may be picked, or none when so many are. */
export const allOrNone = <Item>(picked: Item[], offered: Item[], most = Infinity) =>
  picked.length === offered.length || picked.length === most ? [] : offered.slice(0, most);

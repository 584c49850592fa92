import { Table } from './table';

export interface SmartPen {
  /** The MAC address, as `mac`. */
  id: string;
  mac: string;
  name: string;
  penBoxId: string;
  groupNum: string;
  num: number;
  groupOrganId: string;
  firmware: string;
  /** A student's id or a teacher's user id. */
  holderId?: string;
  boundAt?: number;
}

/** A page of the book in which a student's writing is found by its number; its id is the page's. */
export interface BoundPage {
  id: string;
  studentId: string;
}

export const penTables = () => ({
  pens: new Table<SmartPen>(),
  boundPages: new Table<BoundPage>(),
});

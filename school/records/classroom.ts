import type { ScreenDomain, ScreenStudent } from '@/domain/lessons/screen';
import { Table } from './table';
import type { WrittenPage } from './writtenPage';

/** The board of a lesson, kept as a PDF file. */
export interface ClassRecord {
  id: string;
  name: string;
  classId?: string;
  ownerId: string;
  createTime: number;
  /** Of its file. */
  path: string;
}

/** What a teacher's shared screen shows. */
export interface Screen extends ScreenDomain {
  /** The teacher's. */
  id: string;
  screenStrokeDomains: ScreenStudent[];
  /** When she last changed it. */
  changedAt: number;
  /** Pages of the members on show that were cleared during the marking that runs. */
  clearedPages?: WrittenPage[];
}

export const classroomTables = () => ({
  classRecords: new Table<ClassRecord>(),
  screens: new Table<Screen>(),
});

import { Table } from './table';

/** The board of a lesson, kept as a PDF file. */
export interface ClassRecord {
  id: string;
  name: string;
  classId: string;
  ownerId: string;
  createTime: number;
  pdfUrl: string;
}

export const classroomTables = () => ({
  classRecords: new Table<ClassRecord>(),
});

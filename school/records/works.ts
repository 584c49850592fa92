import type { Named } from '@/domain/account/user';
import type { MarkKind } from '@/domain/marking/mark';
import type { MarkLook, SavedMark } from '@/domain/marking/savedMark';
import type { Sheet } from '../drawings/worksheet';
import { Table } from './table';

/** Homework, an exam or a handout that a teacher made, or one lesson of a teaching aid. */
export interface Work {
  id: string;
  name: string;
  /** The teaching aid that it is a lesson of. */
  aid?: Named;
  organId: string;
  ownerId: string;
  /** 1 homework, 2 exam, 3 handout. */
  qrType: number;
  subjectId: string;
  gradeId: string;
  createTime: number;
  makeType: number;
  createStatus: number;
  publications: { classId: string; startTime: number; finishTime: number }[];
  /** Students who handed it in, and those whose work is marked. */
  handedIn: string[];
  checked: string[];
}

/** One printed page: paper type and page id are what the pen reads from the paper. */
export interface PrintedPage {
  id: string;
  pageId: number;
  paperType: string;
  paperTypeInt: number;
  pageNumber: number;
  workId: string;
  sheet: Sheet;
}

/** A mark that a teacher left on a student's page; lengths in page pixels. */
export interface PageMark extends MarkLook, Pick<SavedMark, 'id' | 'px' | 'py' | 'score' | 'qbtId'> {
  className: MarkKind;
  studentId: string;
  pageId: number;
  paperType: string;
  /** Of a brush stroke, from the mark's own place. */
  points?: { x: number; y: number }[];
}

interface WeeklyPaper {
  id: string;
  studentId: string;
  week: number;
  subjectId: string;
  /** 1: not made yet. */
  isGenerate: number;
}

export const workTables = () => ({
  works: new Table<Work>(),
  pages: new Table<PrintedPage>(),
  marks: new Table<PageMark>(),
  weeklyPapers: new Table<WeeklyPaper>(),
});

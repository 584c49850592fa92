import { Table } from './table';

/** Where in the curriculum something belongs. */
export interface Textbook {
  subjectId: string;
  gradeId: string;
  editionId?: string;
  /** 1 上学期, 2 下学期, 3 中考; without one it belongs to every term. */
  semester?: number;
}

/** A node of a textbook's tree. */
export interface Chapter extends Textbook {
  id: string;
  name: string;
  level: 'chapter' | 'section' | 'knowledge';
  parentId?: string;
  /** Among the children of its parent, from 1. */
  place: number;
}

/** A teaching aid or an exam paper. Its questions stand in works that name it; an exam paper has one. */
export interface Bank extends Textbook {
  id: string;
  name: string;
  /** 1 teaching aid, 2 exam paper. */
  qbType: 1 | 2;
  year: number;
  areaId?: string;
  /** Path of the cover's picture. */
  cover?: string;
  createTime: number;
}

/** A bank among a teacher's own; its id is the `userQbId`. */
interface UserBank {
  id: string;
  bankId: string;
  teacherId: string;
  organId: string;
  createTime: number;
}

/** A teacher's request for a teaching aid. */
interface BankApplication extends Textbook {
  id: string;
  name: string;
  teacherId: string;
  coverUrl?: string;
  printingDateStr: string;
  /** 1 applied for, 2 being made, 3 done, 4 refused. */
  status: number;
  createTime: number;
}

export const textbookTables = () => ({
  chapters: new Table<Chapter>(),
  banks: new Table<Bank>(),
  bankApplications: new Table<BankApplication>(),
  userBanks: new Table<UserBank>(),
});

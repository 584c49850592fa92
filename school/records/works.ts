import { Table, tableByWork } from './table';
import type { Textbook } from './textbooks';

/** An own work, an answer card, a paper, or a period of a bank. Flags follow the interface: 0 is yes. */
export interface Work extends Textbook {
  id: string;
  name: string;
  /** A teacher's account or a student. A period has none, and no school either. */
  ownerId?: string;
  organId?: string;
  /** Of a period: its bank, and its place there from 1. */
  bankId?: string;
  place?: number;
  /** 1 homework, 2 exam, 3 handout. */
  qrType: number;
  /** 1 one paper for all, 2 a layer's paper, 3 individual papers. */
  makeType: number;
  /** 0: its questions were written or imported by its owner, 1: picked. */
  isCreate: number;
  isCard: number;
  isCardTemplate: number;
  /** The template that a card was made from. */
  superId?: string;
  chapterId?: string;
  /** The six characters of a paper's options and layout. */
  outFuseSet?: string;
  /** What a paper was set up with, for the classes that it is sent to. */
  publishSettings?: PublishSettings;
  /** Of a paper of similar questions: the paper that it resembles. */
  similarToId?: string;
  createTime: number;
  /** When its questions were last changed. */
  changeTime: number;
  exportTime?: number;
}

/** What a teacher decides for each class, the interface's `qbrClassSet`. */
export interface PublishSettings {
  startTime: number;
  finishTime: number;
  /** 2 from `answerTime` on, 3 once handed in, 4 once marked, 5 at once. */
  isShowAnswer: number;
  answerTime?: number;
  /** 0 shown, 1 withheld. */
  isShowScore: number;
  /** 0: a photo of each page is required. */
  isPhoto: number;
  /** 0: the class's current work of its subject. */
  isPublish: number;
}

/** A work given to a class; its id is the class link's. */
export interface Publication {
  id: string;
  workId: string;
  classId: string;
  teacherId: string;
  settings: PublishSettings;
  /** Of layered and individual papers: only these students of the class have the work. */
  studentIds?: string[];
  createTime: number;
}

interface WeeklyPaper {
  id: string;
  studentId: string;
  /** When its week began. */
  monday: number;
  subjectId: string;
  /** Once it is made. */
  workId?: string;
}

export const workTables = () => ({
  works: new Table<Work>(),
  publications: tableByWork<Publication>(),
  weeklyPapers: new Table<WeeklyPaper>(),
});

import type { SavedMark } from './savedMark';

/** One box's verdict for one student, with the marks in it. */
export interface UserMarkDomain {
  userOrStudentId: string;
  /** 4: a student. */
  userType: number;
  /** The box. */
  markId: string;
  /** 0 right, 1 wrong or half right, 9 not decided. */
  isCorrect: number;
  userScore?: number;
  canvasDatas?: Partial<SavedMark>[];
  periodId?: string;
  pageId?: number;
  paperType?: string;
}

/** One student's marks, under the page's `paperType`, "_" and its `pageId`. */
export type MarksByPage = Record<string, UserMarkDomain[]>;

/** Flags a student's answer as a model for the class. */
export interface ModelInfo {
  isModelType: number;
  /** 1 an excellent answer, 2 a typical wrong one, 0 no model any more. */
  isModel: number;
  questionBankTopicId: string;
  /** The box. */
  id?: string;
  modelUrl?: string;
  /** The answer's record. */
  sfsId?: string;
}

/** How far a student is with a work. */
export interface StudentWorkState {
  classId: string;
  studentId: string;
  /** 2: handed in. */
  commitStatus?: number;
  /** 3: marked. */
  checkStatus?: number;
}

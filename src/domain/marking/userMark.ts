import type { Point } from '@/domain/point';
import type { MarkLook, SavedMark } from './savedMark';

/** `isCorrect` of an answer that nobody has judged. */
export const undecided = 9;

/** A mark as it is posted: `px` and `py` count from the page's corner, `x` and `y` from the box's. */
export type UserMarkCanvasData = SavedMark &
  MarkLook &
  Partial<Point> & { isCorrect?: number; modelInfo?: ModelInfo; yqId?: string; pointArray?: Point[] };

/** One box's verdict for one student, with the marks in it. */
export interface UserMarkDomain {
  userOrStudentId: string;
  userType: number;
  /** The box. */
  markId: string;
  /** 0 right, 1 wrong or half right, 9 not decided. */
  isCorrect: number;
  userScore?: number;
  canvasDatas: UserMarkCanvasData[];
  periodId?: string;
  pageId?: number;
  paperType?: string;
}

/** The school's record of a student's answer to a question. */
export interface StudentFlawSweeperDomain {
  id: string;
  questionBankTopicId: string;
  isCorrect: number;
  userScore?: number;
  /** Begins with "autoCorrect" where the machine has judged it. */
  remark?: string;
}

/** What the school holds of one student in one box. */
export interface BoxResult {
  userMarkCanvasDatas?: UserMarkCanvasData[];
  studentFlawSweeperDomain?: StudentFlawSweeperDomain;
}

/** A box that was saved, and the record of the answer in it. */
export interface SavedBox {
  markId: string;
  sfsId: string;
}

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

import type { MarkLook } from '@/domain/marking/savedMark';
import { tableByWork } from './table';

export interface Photo {
  id: string;
  /** Path of a stored file or a drawing of the school. */
  path: string;
  /** The same with the teacher's marks on it. */
  markedPath?: string;
}

/** One for a work and student. */
interface HandIn {
  id: string;
  workId: string;
  studentId: string;
  time: number;
  by: 'pen' | 'app';
  photos: Photo[];
}

/** 0 right, 1 wrong or half right, 9 not decided. */
export type Verdict = 0 | 1 | 9;

/** A score that was given before the question's full score changed: it holds again when that is changed back. */
export interface GivenScore {
  score: number;
  fullScore: number;
}

/** One for a student and question; its id is the `sfsId`. */
export interface Answer {
  id: string;
  workId: string;
  questionId: string;
  studentId: string;
  isCorrect: Verdict;
  userScore?: number;
  given?: GivenScore;
  userAnswer?: string;
  seconds?: number;
  judgeTime?: number;
  /** The teacher who judged it; none where the machine did. */
  judgeId?: string;
  /** "autoCorrect" or "autoPenPoint" for what came from the pen. */
  remark?: string;
  /** By the id of the sub-question. */
  subVerdicts?: Record<string, Verdict>;
  /** Flagged by the teacher as a model answer or a typical wrong one, with the path of its picture. */
  model?: { kind: 'perfect' | 'misexplain'; path: string };
}

/** A mark as it was posted; lengths in page pixels. */
export interface PostedMark extends MarkLook {
  /** The box. */
  id: string;
  className: string;
  px?: number;
  py?: number;
  score?: number;
  /** Of a brush stroke, from the mark's own place. */
  pointArray?: { x: number; y: number }[];
}

/** One for a student and box. */
export interface BoxMarks {
  id: string;
  workId: string;
  boxId: string;
  studentId: string;
  isCorrect: Verdict;
  score?: number;
  given?: GivenScore;
  marks: PostedMark[];
}

/** A question that a child itself counts among its wrong ones; it changes no mark. */
interface EnteredWrong {
  id: string;
  workId: string;
  questionId: string;
  studentId: string;
  time: number;
}

export const answerTables = () => ({
  handIns: tableByWork<HandIn>(),
  answers: tableByWork<Answer>(),
  boxMarks: tableByWork<BoxMarks>(),
  enteredWrongs: tableByWork<EnteredWrong>(),
});

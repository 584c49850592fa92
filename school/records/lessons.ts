import { Table } from './table';

/** A video of screen and voice. Its id is that of its upload, too. */
export interface Lesson {
  id: string;
  name?: string;
  teacherId: string;
  organId?: string;
  createTime: number;
  /** Of the file. */
  path: string;
  size: number;
  seconds: number;
  /** A topic; for a lesson on whole pages the work once more, and "9" for one from the board. */
  topicId: string;
  /** The work or period. */
  qbId?: string;
  isQbOrQbr?: number;
  qbtId?: string;
  /** 0 on one question, 1 on pages. */
  isQbt: number;
  isPublish: number;
  /** Makes it a comment video, made for this student. */
  studentId?: string;
  chapterKnowledgeId?: string;
  /** As last decided; see `statusOf`. */
  status: number;
  remark?: string;
  /** When its review passes it, unless somebody decides first. */
  passesAt?: number;
  /** The uploader has asked how far the upload is. */
  wasPolled?: boolean;
}

export const lessonTables = () => ({ lessons: new Table<Lesson>() });

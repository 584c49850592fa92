import { rounded } from '@/domain/numbers';

export interface VideoFile {
  path: string;
  /** The lesson's name; without one the video is named after the time. */
  filename?: string;
  size: number;
}

export interface MicroLessonParams {
  pageId?: string | number;
  topicId: string;
  qbId: string;
  isQbOrQbr: number;
  type: number;
  seconds: number;
  fileType: string;
  qbTypeId?: string;
  onlyCourse?: number;
  isPublish?: number;
  /** 0: the lesson is for the student `studentId` alone. */
  isStudent?: number;
  studentId?: string;
  isQbt?: number;
  chapterKnowledgeId?: string;
}

export interface UploadFlags {
  /** The lists of questions and lessons are not read again. */
  isFromSingle?: boolean;
  /** The question that a comment video is for stays chosen. */
  noClear?: boolean;
  /** The lessons of the single question are read again. */
  needQueryMic?: boolean;
}

/** The fields that say what a video is about. */
export type LessonSubject = Omit<
  MicroLessonParams,
  'type' | 'seconds' | 'fileType' | 'isPublish' | 'chapterKnowledgeId'
>;

export interface RecordedWork {
  qbId: string;
  periodId?: string;
  isQbOrQbr: number;
  topicId?: string;
  /** The question's own id. */
  qbTypeId?: string;
}

/** Without a question the period, or else the work, stands in for it. */
export function lessonSubject({ qbId, periodId, isQbOrQbr, topicId, qbTypeId }: RecordedWork): LessonSubject {
  const workId = periodId || qbId;
  return {
    topicId: topicId || workId,
    qbId: workId,
    isQbOrQbr: periodId ? 3 : isQbOrQbr,
    qbTypeId: qbTypeId || workId,
    isQbt: topicId ? 0 : 1,
  };
}

/** A picker tells a video's length in milliseconds or as "mm:ss"; 0 when it can't be read. */
export function pickedSeconds(time?: number | string): number {
  const seconds =
    typeof time === 'string' ? time.split(':').reduce((sum, part) => sum * 60 + Number(part), 0) : (time ?? 0) / 1000;
  return Number.isFinite(seconds) ? Math.floor(seconds) : 0;
}

const megabytes = (bytes: number) => `${rounded(bytes / 1048576, 2)}M`;

/** Sending is one half of an upload, the server's taking it in the other. */
export function uploadProgress([sent, total]: [number, number], server?: { readBytes: number; size: number }) {
  const taken = server?.size ? rounded(server.readBytes / server.size, 2) : 0;
  return {
    fraction: total ? (sent / total + taken) / 2 : 0,
    text: `${megabytes((sent + (server?.readBytes ?? 0)) / 2)}/${megabytes(total)}`,
  };
}

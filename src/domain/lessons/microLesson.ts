import type { Named } from '@/domain/account/user';
import { formatDate } from '@/domain/time/time';
import type { Textbook } from '@/domain/works/chapters';
import type { QuestionBankTopicDomain } from '@/domain/works/question';

/** `status` of a lesson. */
export const Review = { pending: 0, passed: 1, rejected: 2 } as const;

export interface KnowledgePoint extends Named, Textbook {
  semester?: string;
}

/** A recording of screen and voice. */
export interface MicroLesson {
  id: string;
  name?: string;
  /** Of the mp4 video. */
  url: string;
  seconds: number;
  createTime: number;
  teacher?: Partial<Named>;
  /** See `Review`. */
  status: number;
  /** Why it was rejected. */
  remark?: string;
  /** 0 on one question, 1 on a whole page or paper. */
  isQbt?: number;
  /** Who sees it: 1 the teacher, 2 the school, 0 everyone; a comment video: 1 its student, 2 all students. */
  isPublish?: number;
  /** 0: a comment video, made for one student while marking. */
  isStudent?: number;
  chapterKnowledgeDomain?: KnowledgePoint;
  /** The work or teaching aid that it belongs to. */
  qbOrQbrName?: string;
  questionBankTopicDomain?: Pick<QuestionBankTopicDomain, 'page' | 'questionNumber'>;
  gradeDomain?: Partial<Named>;
  subjectDomain?: Partial<Named>;
}

/** A question with the extras that were asked for by `queryAppends`. */
export interface LessonQuestion extends QuestionBankTopicDomain {
  /** The question whose text heads this one. */
  headId?: string;
  organId?: string;
  /** Model answers, and typical wrong ones. */
  perfectSfses?: { modelUrl: string }[];
  misexplainSfses?: { modelUrl: string }[];
  microLessons?: MicroLesson[];
  ownMicroLessons?: MicroLesson[];
  microLessonAllPublics?: MicroLesson[];
  microLessonOrganPublics?: MicroLesson[];
}

/** What is left out doesn't filter; 0 is a value. */
export type LessonFilter = {
  topicId?: string;
  studentId?: string;
  teacherId?: string;
  organId?: string;
  qbId?: string;
  periodId?: string;
  status?: number;
  isQbt?: number;
  isQbts?: number[];
  isPublish?: number;
  isPublishs?: number[];
  chapterKnowledgeIds?: string[];
  queryAppends?: string[];
};

export const lessonTitle = ({ name, createTime, teacher }: MicroLesson) =>
  name || formatDate(createTime, 'yyyy.MM.dd HH:mm:ss') + (teacher?.name ? ` (${teacher.name})` : '');

export const canPlay = ({ status }: MicroLesson) => status !== Review.rejected;
export const canShare = ({ status }: MicroLesson) => status === Review.passed;

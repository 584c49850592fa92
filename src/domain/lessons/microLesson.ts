import type { Named } from '@/domain/account/user';
import { formatDate } from '@/domain/time/time';
import type { Textbook } from '@/domain/works/chapters';
import type { QuestionBankTopicDomain } from '@/domain/works/question';

/** `status` of a lesson. */
export const Review = { pending: 0, passed: 1, rejected: 2 } as const;

export interface KnowledgePoint extends Named, Textbook {
  semester?: string;
  children?: KnowledgePoint[];
}

/** The point's own id, and those of its children and grandchildren. */
export const idsUnder = ({ id, children }: KnowledgePoint, depth = 2): string[] => [
  id,
  ...(depth > 0 ? (children ?? []).flatMap((child) => idsUnder(child, depth - 1)) : []),
];

/** What a work or a teaching aid says of its textbook. */
export type WorksTextbook = Pick<KnowledgePoint, 'subjectId' | 'gradeId' | 'editionId' | 'semester'>;

/** Keeps the picker of knowledge points to a work's own grade and subject. */
export const pickerFor = ({ subjectId, gradeId, editionId, semester }: WorksTextbook = {}) => ({
  noQuery: true,
  subjectId,
  gradeId,
  editionId,
  semesterId: semester,
});

/** `isPublish` of a lesson. */
export const Scope = { everybody: 0, author: 1, school: 2 } as const;
/** `isPublish` of a comment video. */
export const CommentScope = { student: 1, allStudents: 2 } as const;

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

/** A row of the teacher filter. */
export interface MicroLessonTeacher {
  id: string;
  teacherId: string;
  teacherName?: string;
  organDomain?: Partial<Named>;
}

const byTeacher = (teacher: MicroLesson['teacher']) => (teacher?.name ? ` (${teacher.name})` : '');

export const lessonTitle = ({ name, createTime, teacher }: MicroLesson, pattern = 'yyyy.MM.dd HH:mm:ss') =>
  name || formatDate(createTime, pattern) + byTeacher(teacher);

/** Under which the player shares a lesson. */
export const playedTitle = ({ createTime, teacher }: Partial<MicroLesson>) =>
  createTime ? formatDate(createTime, 'yyyy.MM.dd HH:mm') : `未知时间${byTeacher(teacher)}`;

/** The work, and in it the page and the question. */
export function lessonPlace({ qbOrQbrName, questionBankTopicDomain: question }: MicroLesson): string {
  const gap = '    ';
  const work = qbOrQbrName ? `《${qbOrQbrName}》` : '';
  const page = question?.page ? `${gap}P${question.page}` : '';
  const number = question?.questionNumber ? gap + String(question.questionNumber).replace(/\D$/, '') : '';
  return work + page + number + (page || number ? '题' : '');
}

export const canPlay = ({ status }: MicroLesson) => status !== Review.rejected;
export const canShare = ({ status }: MicroLesson) => status === Review.passed;

import type { QuestionBankTopicDomain } from '@/domain/works/question';
import type { QbTypeId } from '@/domain/works/questionTypes';
import type { Figure } from './figure';

/** What a report is about: an own work, or a teaching aid with one of its periods. */
export interface ReportedWork {
  name: string;
  isQbOrQbr: number;
  qbId?: string;
  periodId?: string | null;
  /** The class to open on. */
  classId?: string;
}

export interface ReportedStudent {
  studentNum?: string | number | null;
  name?: string | null;
}

/** One student's answer to one question. Times are seconds. */
export interface AnswerRecord {
  studentDomain?: ReportedStudent;
  userAnswer?: string | null;
  userScore?: Figure;
  /** 0 right, 1 wrong or half right, 9 not decided. */
  isCorrect?: number;
  timeConsuming?: Figure;
  /** The picture of a model answer or a typical wrong one. */
  modelUrl?: string;
}

export interface BaseReport extends ReportedStudent {
  /** One of `Check`. */
  checkStatus?: number;
  userTotalScore?: Figure;
  userTotalTimeConsuming?: Figure;
  /** In the order of the report's questions. */
  questionBankTopicDomains?: { qbTypeId?: QbTypeId; studentFlawSweeperDomain?: AnswerRecord | null }[];
}

export interface StudentsReport {
  publishCount?: Figure;
  commitCount?: Figure;
  unCommitCount?: Figure;
  avgErrorCount?: Figure;
  avgScore?: Figure;
  avgTimeConsuming?: Figure;
  minTimeConsuming?: Figure;
  maxTimeConsuming?: Figure;
  questionBankTopicDomains?: {
    questionNumber?: string | number;
    qbTypeId?: QbTypeId;
    score?: Figure;
    avgScore?: Figure;
    answerContent?: string;
  }[];
  baseReports?: BaseReport[];
}

export interface QuestionInfo extends Partial<QuestionBankTopicDomain> {
  /** The analysis, HTML. */
  parse?: string;
  zoomScalePhoneAnswer?: number;
}

export interface SubQuestionMark extends AnswerRecord {
  questionId?: string;
}

/** The lists of those who chose A to F. */
export const optionLists = ['sfsas', 'sfsbs', 'sfscs', 'sfsds', 'sfses', 'sfsfs'] as const;
type OtherList = 'errorSfses' | 'correctSfses' | 'perfectSfses' | 'misexplainSfses' | 'allUserMarks';

export interface QuestionReportRow
  extends QuestionInfo, Partial<Record<(typeof optionLists)[number] | OtherList, AnswerRecord[]>> {
  avgUserSocre?: Figure;
  avgTimeConsuming?: Figure;
  allUserMarkChis?: SubQuestionMark[];
  topicMatchDomains?: (QuestionInfo & { matchTopicDomain?: QuestionInfo })[];
}

import type { StudentWriteDetail } from '@/domain/marking/students';
import type { WorkKeys } from '@/domain/works/publishing';
import type { QuestionBankTopicDomain } from '@/domain/works/question';
import type { TeachingAid, Work } from '@/domain/works/work';

export interface WorkToMark extends WorkKeys {
  item?: Work;
  teachingData?: TeachingAid['questionBankDomain'];
  /** The classes to mark; absent: all that the teacher manages. */
  classId?: string[];
}

/** `data`: the work's headings and questions in their order. */
type QuestionChoice = WorkToMark & { data: QuestionBankTopicDomain[] };

export interface MarkingParams {
  CorrectByPage: WorkToMark & { detailList: StudentWriteDetail[] };
  CorrectBySingle: WorkToMark;
  SwitchTopics: QuestionChoice;
  MultiTopiFlow: QuestionChoice;
}

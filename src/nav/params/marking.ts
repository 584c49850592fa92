import type { StudentWorkState } from '@/domain/marking/userMark';
import type { WorkKeys } from '@/domain/works/publishing';
import type { TeachingAid, Work } from '@/domain/works/work';

interface WorkToMark extends WorkKeys {
  item?: Work;
  teachingData?: TeachingAid['questionBankDomain'];
  /** All classes to mark. */
  classId: string[];
}

export interface MarkingParams {
  CorrectByPage: WorkToMark & { detailList: StudentWorkState[] };
  CorrectBySingle: WorkToMark;
}

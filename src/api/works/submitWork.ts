import {
  addOwnQbtRedisToDbPath,
  addOwnQbtToRedisPath,
  deleteQbrPhotosPath,
  queryQuestionRegroupToJobCheckPath,
} from '@/api/core/paths';
import { read } from '@/api/core/read';
import { write } from '@/api/core/write';
import { BasketKind, type BasketScope } from '@/domain/papers/basket';
import type { AnswerEntry, AnswerSheet } from '@/domain/student/submission';
import { invalidate } from '@/store/queryClient';
import { workStateKeys } from './workKeys';

const submit_work_data_key = 'submit_work_data_key';

export interface ChildsWork {
  /** Beside a period: its teaching aid. */
  questionRegroupId?: string;
  periodId?: string;
}

/** For the hand-in (`SubmitWork`): a work's questions, with what the current child has answered so far. */
export const useQuestionRegroupToJobCheck = read<AnswerSheet, [ChildsWork]>(({ questionRegroupId, periodId }) => ({
  path: queryQuestionRegroupToJobCheckPath,
  params: {
    questionRegroupId,
    isReport: 1,
    isQuerySfs: 1,
    qbtRedisKeyType: BasketKind.answers,
    periodId,
    isQbOrQbr: periodId ? 1 : null,
  },
  key: [submit_work_data_key],
  // Answers from before could be handed in again unnoticed, over newer ones of another device.
  staleTime: 0,
  cacheTime: 0,
  isBackground: true,
}));

export interface AnswerSubmission extends ChildsWork, BasketScope {
  qbtRedisDomains: AnswerEntry[];
  qbrPhotoDomains: { photoUrl: string }[];
}

/** Each step sends one of the two lists. */
const without = (list: 'qbtRedisDomains' | 'qbrPhotoDomains') => (values: AnswerSubmission) => ({
  ...values,
  questionRegroupId: values.periodId ? null : values.questionRegroupId,
  qbtRedisKeyType: BasketKind.answers,
  [list]: null,
});

const loading = '正在提交';

/** The first step of a hand-in (`SubmitWork`): the school keeps the answers. It refuses them when the teacher has changed the questions since. */
export const useAddOwnQbtToRedisMutation = write<AnswerSubmission>({
  path: addOwnQbtToRedisPath,
  loading,
  body: without('qbrPhotoDomains'),
  failed: () => invalidate(submit_work_data_key),
});

/** The second step of a hand-in (`SubmitWork`): the kept answers count, with the new photos. */
export const useAddOwnQbtRedisToDbMutation = write<AnswerSubmission>({
  path: addOwnQbtRedisToDbPath,
  loading,
  body: without('qbtRedisDomains'),
  success: '提交成功',
  refresh: [...workStateKeys, submit_work_data_key],
  processing: 5000,
  closes: true,
});

export const useDeleteQbrPhotosMutation = write<[{ id: string }]>({
  path: deleteQbrPhotosPath,
  loading: '正在处理',
  success: '删除成功',
  refresh: [submit_work_data_key],
});

import { combinationKey, queryAppQbtsKey, RecentlyWorkKey, userMarkCanvasDatasKey } from '@/api/core/keys';
import { queryQuestionRegroupToCheck, queryQuestionRegroupToJobCheckPath } from '@/api/core/paths';
import { read } from '@/api/core/read';
import { write } from '@/api/core/write';
import type { EditedQuestion } from '@/domain/editing/editedQuestion';
import type { Numbering } from '@/domain/editing/numberingStyles';
import type { QuestionsPage } from '@/domain/papers/questionBank';
import type { QuestionBankTopicDomain } from '@/domain/works/question';
import { invalidate } from '@/store/queryClient';
import { workStateKeys } from './workKeys';

export const useWorkDetailData_key = 'useWorkDetailData';

/** The questions of an own work, for editing. */
export const useWorkDetailData = read<QuestionsPage, [questionRegroupId?: string]>((questionRegroupId) => ({
  path: queryQuestionRegroupToCheck,
  params: { questionRegroupId },
  key: [useWorkDetailData_key],
  staleTime: 0,
  enabled: !!questionRegroupId,
}));

/** The same in the course of a save. */
export const useStoredQuestionsMutation = write<{ questionRegroupId: string }, QuestionsPage | null>({
  path: queryQuestionRegroupToCheck,
  loading: '正在处理',
});

// The school scores the answers anew by a changed key.
const editing = {
  loading: '正在处理',
  refresh: [combinationKey, queryQuestionRegroupToJobCheckPath, userMarkCanvasDatasKey, ...workStateKeys],
};

/** Some lists come from the server's search index, which takes a while to learn of a change. */
const refreshLater = (key: string, delay: number) => () => void setTimeout(() => invalidate(key), delay);

interface WordQuestions extends Numbering {
  questionBankId: string;
  questionBankTopicDomains: EditedQuestion[];
}

/** Stores the reviewed questions of an imported document. */
export const uploadQuestionBankTopicsWord = write<
  WordQuestions,
  { questionBankTopicDomains?: QuestionBankTopicDomain[] } | null
>({
  ...editing,
  path: '/qbms/questionBankTopicRest/uploadQuestionBankTopicsWordToDb',
  loading: '正在上传',
  success: '上传成功',
  body: (given) => ({ page: 1, importType: 1, isToDb: 0, ...given }),
  timeout: 600000,
  then: refreshLater(RecentlyWorkKey, 2000),
});

export const useUpdateWorkMutation = write<EditedQuestion[]>({
  ...editing,
  path: '/qbms/qbtNeatenRest/updateAppQbts',
  success: '更新成功',
  then: refreshLater(RecentlyWorkKey, 1500),
});

/** Removes questions from their work. */
export const useDeleteWorkMutation = write<{ id: string }[]>({
  ...editing,
  path: '/qbms/questionBankTopicRest/deleteQuestionBankTopics',
  then: refreshLater(RecentlyWorkKey, 2000),
});

/** `id` is that of the question which it follows; a work's first has the `questionBankId` instead. */
type NewQuestion = EditedQuestion & { isQbOrQbr: number };
type AddedQuestion = Pick<QuestionBankTopicDomain, 'id' | 'topicId'>;

export const useForceAddNeatenQbtV2Mutation = write<NewQuestion, AddedQuestion>({
  ...editing,
  path: '/qbms/qbtNeatenRest/forceAddNeatenQbtV2',
  then: refreshLater(queryAppQbtsKey, 4000),
});

export const useForceAddNeatenQbtMutation = write<NewQuestion, AddedQuestion>({
  ...editing,
  path: '/qbms/qbtNeatenRest/forceAddNeatenQbt',
  success: '添加成功',
});

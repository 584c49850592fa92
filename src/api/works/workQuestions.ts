import { longTimeout, postAPI } from '@/api/core/client';
import { combinationKey, queryAppQbtsKey, userMarkCanvasDatasKey } from '@/api/core/keys';
import { queryQuestionRegroupToCheck, queryQuestionRegroupToJobCheckPath } from '@/api/core/paths';
import { read } from '@/api/core/read';
import { write } from '@/api/core/write';
import type { EditedQuestion } from '@/domain/editing/editedQuestion';
import type { Numbering } from '@/domain/editing/numberingStyles';
import type { QuestionsPage } from '@/domain/papers/questionBank';
import type { QuestionBankTopicDomain } from '@/domain/works/question';
import { OutdatedAnswer } from '@/store/session';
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

interface WordQuestions extends Numbering {
  questionBankId: string;
  questionBankTopicDomains: EditedQuestion[];
}

type StoredQuestions = { questionBankTopicDomains?: QuestionBankTopicDomain[] } | null;

const storePath = '/qbms/questionBankTopicRest/uploadQuestionBankTopicsWordToDb';

/** By work: what is on its way to be stored. */
const storing = new Map<string, AbortController>();

async function store(questions: WordQuestions): Promise<StoredQuestions> {
  const { questionBankId } = questions;
  storing.get(questionBankId)?.abort();
  const own = new AbortController();
  storing.set(questionBankId, own);
  try {
    const body = { page: 1, importType: 1, isToDb: 0, ...questions };
    return await postAPI<StoredQuestions>(storePath, body, longTimeout, own.signal);
  } catch (failure) {
    throw own.signal.aborted ? new OutdatedAnswer() : failure;
  } finally {
    if (storing.get(questionBankId) === own) storing.delete(questionBankId);
  }
}

/**
 * Stores the reviewed questions of an imported document, in place of an earlier try that has had no answer: `askedAt` tells
 * them apart.
 */
export const uploadQuestionBankTopicsWord = write<WordQuestions & { askedAt: number }, StoredQuestions>({
  ...editing,
  path: storePath,
  post: ({ askedAt: _, ...questions }) => store(questions),
  loading: '正在上传',
  success: '上传成功',
});

export const useUpdateWorkMutation = write<EditedQuestion[]>({
  ...editing,
  path: '/qbms/qbtNeatenRest/updateAppQbts',
  refresh: [queryAppQbtsKey, ...editing.refresh],
  success: '更新成功',
});

/** Removes questions from their work. */
export const useDeleteWorkMutation = write<{ id: string }[]>({
  ...editing,
  path: '/qbms/questionBankTopicRest/deleteQuestionBankTopics',
});

/** `id` is that of the question which it follows; a work's first has the `questionBankId` instead. */
type NewQuestion = EditedQuestion & { isQbOrQbr: number };
type AddedQuestion = Pick<QuestionBankTopicDomain, 'id' | 'topicId'>;

export const useForceAddNeatenQbtV2Mutation = write<NewQuestion, AddedQuestion>({
  ...editing,
  path: '/qbms/qbtNeatenRest/forceAddNeatenQbtV2',
  refresh: [queryAppQbtsKey, ...editing.refresh],
  processing: 4000,
});

export const useForceAddNeatenQbtMutation = write<NewQuestion, AddedQuestion>({
  ...editing,
  path: '/qbms/qbtNeatenRest/forceAddNeatenQbt',
  success: '添加成功',
});

import { postAPI } from '@/api/core/client';
import { queryAppQbtsKey } from '@/api/core/keys';
import { queryAppQbts } from '@/api/core/paths';
import { getQueryKeys } from '@/api/core/queryKeys';
import { read, readList } from '@/api/core/read';
import { fetchPostQuery } from '@/api/core/usePostQuery';
import { write } from '@/api/core/write';
import type { KnowledgePoint, LessonQuestion } from '@/domain/lessons/microLesson';
import type { QbrTitleDomain } from '@/domain/works/sections';
import { queryClient } from '@/store/queryClient';
import { inOneChoice } from '@/store/session';

interface WorkQuestionsRequest {
  qbId?: string;
  isQbOrQbr?: number;
  periodId?: string;
  isReport?: number;
  classId?: string;
  queryAppends?: ('qbrPhoto' | 'isModel' | 'microLesson')[];
}

interface WorkQuestions {
  detailList?: QbrTitleDomain<LessonQuestion>[];
}

const questionsRow = ({ qbId, isQbOrQbr, periodId, isReport = 0, classId, queryAppends }: WorkQuestionsRequest) => ({
  path: queryAppQbts,
  params: { qbId, isQbOrQbr, periodId, isReport, classId, queryAppends },
  key: [queryAppQbtsKey],
  enabled: !!qbId,
  isBackground: true,
  staleTime: 0,
});

/** The questions of a work by section. */
export const useQueryAppQbts = read<WorkQuestions, [WorkQuestionsRequest]>(questionsRow);

/** What that hook `hasRead`, unless there is news of a change, or its last read failed: then they are read again. */
export const fetchedQuestions = (request: WorkQuestionsRequest, hasRead: boolean) =>
  fetchPostQuery<WorkQuestions>({ ...questionsRow(request), staleTime: hasRead ? Infinity : 0 });

/** For changes of which no news comes. Nobody waits for it or is told of its failure. */
export async function renewQuestions(request: WorkQuestionsRequest) {
  const row = questionsRow(request);
  const queryKey = getQueryKeys(row);
  const held = queryClient.getQueryState(queryKey);
  const questions = await inOneChoice(() => postAPI<WorkQuestions>(row.path, row.params));
  // What was read or told of in the meantime is newer.
  if (queryClient.getQueryState(queryKey) === held) queryClient.setQueryData(queryKey, questions);
}

export interface KnowledgeLink {
  chapterKnowledgeDomain: KnowledgePoint;
  chapterKnowledgeName?: string;
}

const knowledgeLinksPath = '/qbms/knowledgeTopicRest/queryKnowledgeTopicDetails';

export const useKnowledgeTopicDetails = readList<KnowledgeLink, [topicId?: string]>((topicId) => ({
  path: knowledgeLinksPath,
  params: { topicId },
  isBackground: true,
  enabled: !!topicId,
}));

export const queryKnowledgeTopicDetailsMutation = write<{ topicId: string }, KnowledgeLink[]>({
  path: knowledgeLinksPath,
});

/** A name for a new list of questions. */
export const useQbtRedisCustomNameMutation = write<{ subjectId?: string; gradeId?: string }, string>({
  path: '/qbms/qbRest/queryQbtRedisCustomName',
  refresh: [queryAppQbtsKey],
});

/*
 * Reads the questions of a work by section and lays the app's own edits over the server's answer.
 * The screen's hook, the renewed one for marking and the fetch outside a screen build on the same
 * options, so path, parameters and key can't drift apart; they differ in how old an answer may be.
 * Beside that it reads the knowledge points of a topic and asks for a name for a new list.
 */
import { queryAppQbtsKey } from '@/api/core/keys';
import { queryAppQbts } from '@/api/core/paths';
import { read, readList } from '@/api/core/read';
import { fetchRenewed, useRenewedQuery } from '@/api/core/useRenewedQuery';
import { write } from '@/api/core/write';
import type { KnowledgePoint, LessonQuestion } from '@/domain/lessons/microLesson';
import type { QbrTitleDomain } from '@/domain/works/sections';
import { sentLists } from './sentLists';

interface WorkQuestionsRequest {
  qbId?: string;
  isQbOrQbr?: number;
  periodId?: string;
  isReport?: number;
  classId?: string;
  queryAppends?: ('qbrPhoto' | 'isModel' | 'microLesson')[];
}

interface WorkQuestions {
  detailList?: Partial<QbrTitleDomain<LessonQuestion>>[];
}

/** As the app has left them, in an editor of questions. */
function withEdited(work: WorkQuestions, askedAt: number): WorkQuestions {
  // Keyed by question id: if several of the lists hold the same question, the last one wins.
  const edited = new Map(
    sentLists.missingAt(askedAt).flatMap(({ questions }) => questions.map((one) => [one.id, one])),
  );
  // Without edits the same object goes back, so nothing is copied.
  if (edited.size === 0) return work;
  return {
    ...work,
    detailList: work.detailList?.map((section) => ({
      ...section,
      questionBankTopicDomains: section.questionBankTopicDomains?.map((question) => {
        // Only these four fields are taken from the edit; the rest stays the server's. A question
        // with `score` 5 that was edited to 3 comes out with 3. One without an edit spreads
        // `undefined`, which adds nothing, and keeps its own values.
        const { showQbtContent, topicContent, answerContent, score } = { ...question, ...edited.get(question.id) };
        return { ...question, showQbtContent, topicContent, answerContent, score };
      }),
    })),
  };
}

/**
 * Without a `qbId` nothing is asked. `withSent` runs the answer through `withEdited`, so a change
 * to these options reaches the marking screens too.
 */
const questionsRow = ({ qbId, isQbOrQbr, periodId, isReport = 0, classId, queryAppends }: WorkQuestionsRequest) => ({
  path: queryAppQbts,
  params: { qbId, isQbOrQbr, periodId, isReport, classId, queryAppends },
  key: [queryAppQbtsKey],
  enabled: !!qbId,
  isBackground: true,
  staleTime: 0,
  withSent: withEdited,
});

/** The questions of a work by section. */
export const useQueryAppQbts = read<WorkQuestions, [WorkQuestionsRequest]>(questionsRow);

/** The same for marking, which goes by the full scores of now. */
export const useQuestionsToMark = (request: WorkQuestionsRequest, isInUse: boolean) =>
  useRenewedQuery<WorkQuestions>(questionsRow(request), 60_000, isInUse);

/** What that hook shows; read first if it is too old or there is news of a change. */
export const fetchedQuestions = (request: WorkQuestionsRequest) =>
  fetchRenewed<WorkQuestions>({ ...questionsRow(request), staleTime: 90_000 });

export interface KnowledgeLink {
  chapterKnowledgeDomain?: KnowledgePoint;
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

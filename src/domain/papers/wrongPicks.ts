import type { QuestionBankTopicDomain } from '@/domain/works/question';
import type { QbtRedisDomain } from './basket';

/** What is ticked in a list of wrong questions, a class's or a child's, and among their similar ones. */
interface Picks {
  selectTopicIds: string[];
  selectMatchData: Record<string, { questionBankId: string; masterTopicId: string; topic: QuestionBankTopicDomain }>;
}

function pickedOf(listed: QuestionBankTopicDomain[], { selectTopicIds }: Picks) {
  const ids = new Set(selectTopicIds);
  return listed.filter(({ id }) => ids.has(id));
}

/** The picked wrong questions in the list's order, then the similar ones in the order of picking. */
export const pickedQuestions = (listed: QuestionBankTopicDomain[], picks: Picks): QuestionBankTopicDomain[] => [
  ...pickedOf(listed, picks),
  ...Object.values(picks.selectMatchData).map(({ topic, ...source }) => ({ ...topic, ...source })),
];

/** The same for the basket. */
export const basketEntries = (listed: QuestionBankTopicDomain[], picks: Picks): QbtRedisDomain[] => [
  ...pickedOf(listed, picks).map(({ id, questionBankId }) => ({ questionBankId, questionBankTopicId: id })),
  ...Object.entries(picks.selectMatchData).map(([topicId, { questionBankId, masterTopicId }]) => ({
    questionBankId,
    questionBankTopicId: topicId,
    topicId,
    masterTopicId,
  })),
];

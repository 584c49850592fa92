import { postAPI } from '@/api/core/client';
import { addOwnQbtRedisToDbPath, queryOwnQbtRedis, queryQuestionRegroupToCheck } from '@/api/core/paths';
import { makeWorkOnce } from '@/api/works/makeWorkOnce';
import { BasketKind, type BasketScope, type ChildsPicks } from '@/domain/papers/basket';
import type { QuestionsPage } from '@/domain/papers/questionBank';
import type { PaperDocument } from '@/domain/works/paperDocument';
import { isHeading } from '@/domain/works/question';
import type { Work } from '@/domain/works/work';
import { currentOrigin } from '@/nav/origin';
import { invalidate } from '@/store/queryClient';
import { emptyBasketQuietly, fillBasket } from './basket';

export const documentOf = ({ id, name, wordUrl = '', answerUrl }: Work): PaperDocument => ({
  qbrId: id,
  qbrName: name,
  qbrUrl: wordUrl,
  answerUrl,
});

interface PaperRequest extends BasketScope, Partial<ChildsPicks> {
  customName?: string;
  outFuseSet: string;
  isPreview?: number;
}

const namesOf = (topicIds: string[]) => [...new Set(topicIds)].sort().join();

async function topicsIn(questionRegroupId: string) {
  const page = await postAPI<QuestionsPage | null>(queryQuestionRegroupToCheck, { questionRegroupId });
  return (page?.detailList ?? []).filter((row) => !isHeading(row)).map(({ topicId }) => topicId);
}

/** Turns a basket, or what a child has picked, into a paper. With `isPreview` 0 none is kept. */
export async function paperOfBasket(asked: PaperRequest) {
  const { qbtRedisDomains, topicIds, ...request } = asked;
  const { gradeId, subjectId, qbtRedisKeyType, customName, outFuseSet } = request;
  async function make() {
    if (qbtRedisDomains) await fillBasket({ gradeId, subjectId, qbtRedisKeyType, qbtRedisDomains });
    return postAPI<PaperDocument>(addOwnQbtRedisToDbPath, request);
  }
  if (request.isPreview === 0) return make();
  const picks = topicIds && namesOf(topicIds);
  const paper = await makeWorkOnce({
    // What is in a teacher's basket, only her page of layouts tells.
    of: picks ? [picks, gradeId, subjectId, outFuseSet] : [currentOrigin().key, request],
    sent: { name: customName },
    // The school proposes the same name to all phones of a family.
    isIt: async ({ id }) => !picks || namesOf(await topicsIn(id)) === picks,
    make,
    takeUp: ([paper]) => documentOf(paper!),
  });
  // Not every school empties it, and what was picked would go into the next paper, too.
  if (Number(qbtRedisKeyType) === BasketKind.picked)
    void emptyBasketQuietly({ qbtRedisKeyType, subjectId }).then(() => invalidate(queryOwnQbtRedis));
  return paper;
}

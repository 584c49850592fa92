import { postAPI } from '@/api/core/client';
import {
  addOwnQbtRedisToDbPath,
  deleteOwnQbtRedis,
  queryOwnQbtRedis,
  queryQuestionRegroupToCheck,
} from '@/api/core/paths';
import { makeWorkOnce } from '@/api/works/makeWorkOnce';
import type { BasketScope, ChildsPicks } from '@/domain/papers/basket';
import { entryOf } from '@/domain/papers/picking';
import type { QuestionsPage } from '@/domain/papers/questionBank';
import type { PaperDocument } from '@/domain/works/paperDocument';
import { isHeading } from '@/domain/works/question';
import type { Work } from '@/domain/works/work';
import { currentOrigin } from '@/nav/origin';
import { invalidate } from '@/store/queryClient';
import { fillBasket, knownBasket } from './basket';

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
  const scope = { qbtRedisKeyType, subjectId };
  // What is ticked from now on is for the next paper.
  const ticked = knownBasket(scope).map(entryOf);
  const paper = await makeWorkOnce({
    // What is in a teacher's basket, only her page of layouts tells.
    of: picks ? [picks, gradeId, subjectId, outFuseSet] : [currentOrigin().key, request],
    sent: { name: customName },
    // The school proposes the same name to all phones of a family.
    isIt: async ({ id }) => !picks || namesOf(await topicsIn(id)) === picks,
    make,
    takeUp: ([paper]) => documentOf(paper!),
  });
  if (!paper?.qbrId) throw { errMsg: '出卷失败' };
  // Not every school takes them out, and they would go into the next paper, too.
  if (ticked.length > 0)
    void postAPI(deleteOwnQbtRedis, { ...scope, qbtRedisDomains: ticked })
      .catch(() => undefined)
      .then(() => invalidate(queryOwnQbtRedis));
  return paper;
}

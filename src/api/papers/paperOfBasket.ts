import { postAPI } from '@/api/core/client';
import { addOwnQbtRedisToDbPath } from '@/api/core/paths';
import { makeWorkOnce, type OwnWork } from '@/api/works/makeWorkOnce';
import type { BasketScope, QbtRedisDomain } from '@/domain/papers/basket';
import type { PaperDocument } from '@/domain/works/paperDocument';
import { fillBasket } from './basket';

export const documentOf = ({ id, name, wordUrl = '', answerUrl }: OwnWork): PaperDocument => ({
  qbrId: id,
  qbrName: name,
  qbrUrl: wordUrl,
  answerUrl,
});

interface PaperRequest extends BasketScope {
  customName?: string;
  outFuseSet: string;
  isPreview?: number;
  /** What the paper is to hold; absent: what the basket does. */
  qbtRedisDomains?: QbtRedisDomain[];
}

/** Turns a basket into a paper. With `isPreview` 0 none is kept. */
export async function paperOfBasket(asked: PaperRequest) {
  const { qbtRedisDomains, ...request } = asked;
  async function make() {
    const { gradeId, subjectId, qbtRedisKeyType } = request;
    if (qbtRedisDomains) await fillBasket({ gradeId, subjectId, qbtRedisKeyType, qbtRedisDomains });
    return postAPI<PaperDocument>(addOwnQbtRedisToDbPath, request);
  }
  if (request.isPreview === 0) return make();
  return makeWorkOnce({ asked, name: request.customName, make, takeUp: ([paper]) => documentOf(paper!) });
}

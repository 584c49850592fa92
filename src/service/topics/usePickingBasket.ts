import { useEffect } from 'react';
import {
  useAddOwnQbtToRedisMutation,
  useDeleteOwnAllQbtRedisMutation,
  useDeleteOwnQbtRedisMutation,
  useQueryOwnQbtRedis,
} from '@/api/papers/basket';
import type { BasketScope, QbtRedisDomain } from '@/domain/papers/basket';
import { Toast } from '@/popup/Toast';
import { changeTopic } from '@/store/slices/previewTopic';
import { dispatch } from '@/store/store';

/**
 * The basket of a screen on which questions are ticked. Ticks follow the school's list and nothing else, and the preview
 * sheet shows that list for as long as the screen is open.
 */
export function usePickingBasket(scope: BasketScope) {
  const { query, redis, ids } = useQueryOwnQbtRedis(scope);
  useEffect(() => {
    if (redis) dispatch(changeTopic(redis));
  }, [redis]);
  // Not between two lists: the preview closes when it has nothing to show.
  useEffect(() => () => void dispatch(changeTopic([])), []);

  const add = (qbtRedisDomains: QbtRedisDomain[]) => useAddOwnQbtToRedisMutation.start({ ...scope, qbtRedisDomains });
  const remove = (qbtRedisDomains: QbtRedisDomain[]) =>
    useDeleteOwnQbtRedisMutation.start({ ...scope, qbtRedisDomains });

  /** Whether the basket holds what is on show; after a failed read the school says so first. */
  async function isAsShown() {
    if (!query.isError) return true;
    const fresh = await query.refetch().finally(Toast.loading('正在处理'));
    const isSame = fresh.data?.length === ids.size && fresh.data.every(({ id }) => ids.has(id));
    if (fresh.isSuccess && !isSame) Toast.error('已勾题目有变化，请核对');
    return fresh.isSuccess && isSame;
  }

  return {
    query,
    isAsShown,
    ids,
    topicIds: () => (redis ?? []).map(({ topicId }) => topicId),
    add,
    remove,
    toggle: (entry: QbtRedisDomain) => (ids.has(entry.questionBankTopicId) ? remove : add)([entry]),
    clear: () => useDeleteOwnAllQbtRedisMutation.start(scope),
  };
}

import { useMemo } from 'react';
import { postAPI, type Body } from '@/api/core/client';
import {
  addOwnQbtToRedisPath,
  deleteOwnAllQbtRedis,
  deleteOwnQbtRedis,
  queryOwnQbtRedis,
  queryOwnQbtRedisCounts,
} from '@/api/core/paths';
import { getQueryKeys } from '@/api/core/queryKeys';
import { read, readData } from '@/api/core/read';
import { write } from '@/api/core/write';
import type { BasketChange, BasketScope } from '@/domain/papers/basket';
import type { QuestionBankTopicDomain } from '@/domain/works/question';
import { queryClient } from '@/store/queryClient';

const basketIn = (scope: BasketScope) => ({
  path: queryOwnQbtRedis,
  isList: true,
  params: scope,
  // Saved a moment too early, it would pass for fresh at the next start.
  neverSaved: true,
  isBackground: true,
});

const useBasket = read<QuestionBankTopicDomain[], [BasketScope]>(basketIn);

/** The questions in a basket by the last answer, for code outside a screen. */
export const knownBasket = (scope: BasketScope) =>
  queryClient.getQueryData<QuestionBankTopicDomain[]>(getQueryKeys(basketIn(scope))) ?? [];

/** The questions in a basket, absent until the first reply, and their ids. */
export function useQueryOwnQbtRedis(scope: BasketScope) {
  const query = useBasket(scope);
  const redis = query.data ?? undefined;
  return { query, redis, ids: useMemo(() => new Set(redis?.map(({ id }) => id)), [redis]) };
}

export const useQueryOwnQbtRedisCounts = readData<unknown, [params: Body]>((params) => ({
  path: queryOwnQbtRedisCounts,
  params,
  isBackground: true,
}));

const change = { loading: '正在处理', refresh: [queryOwnQbtRedis] };

/** For the screens that pick questions for a paper: puts some in the basket. */
export const useAddOwnQbtToRedisMutation = write<BasketChange>({ ...change, path: addOwnQbtToRedisPath });
export const useDeleteOwnQbtRedisMutation = write<BasketChange>({ ...change, path: deleteOwnQbtRedis });
export const useDeleteOwnAllQbtRedisMutation = write<BasketScope>({ ...change, path: deleteOwnAllQbtRedis });

/** A family's phones share a child's basket, so it gets what was picked for a paper only when that is made. */
export async function fillBasket({ qbtRedisDomains, ...scope }: BasketChange) {
  await postAPI(deleteOwnAllQbtRedis, scope);
  await postAPI(addOwnQbtToRedisPath, { ...scope, qbtRedisDomains });
}

/** For a screen that wants to begin with an empty basket: the user asked for nothing, and is told nothing. True once it is empty. */
export const emptyBasketQuietly = (scope: BasketScope) =>
  postAPI(deleteOwnAllQbtRedis, scope).then(
    () => true,
    () => false,
  );

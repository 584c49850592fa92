import { focusManager, hashKey } from '@tanstack/react-query';
import { useEffect, useEffectEvent } from 'react';
import { queryClient } from '@/store/queryClient';
import { inOneChoice } from '@/store/session';
import { postAPI } from './client';
import { getQueryKeys } from './queryKeys';
import { usePostQuery, type PostQuery, type PostQueryOptions } from './usePostQuery';

async function renew<T>(options: PostQueryOptions<T>): Promise<void> {
  const queryKey = getQueryKeys(options);
  const held = queryClient.getQueryState(queryKey);
  if (held?.fetchStatus !== 'idle') return;
  const answer = await inOneChoice(() => postAPI<T>(options.path, options.params));
  // What a save has put in meanwhile is newer.
  if (queryClient.getQueryState(queryKey) !== held) return renew(options);
  queryClient.setQueryData(queryKey, answer ?? null);
}

/**
 * A read for changes of which no news may come: `pause` milliseconds after each answer it quietly asks for the next, unless
 * the window is hidden. Not by a refetch, since one that fails would mark the known answer as outdated, and whatever builds
 * on that would fail too.
 */
export function useRenewedQuery<T>(options: PostQueryOptions<T>, pause: number): PostQuery<T> {
  const query = usePostQuery(options);
  const key = hashKey(getQueryKeys(options));
  const isKnown = query.data !== undefined;
  const renewNow = useEffectEvent(async () => {
    if (focusManager.isFocused()) await renew(options).catch(() => undefined);
  });
  useEffect(() => {
    if (!isKnown) return undefined;
    let timer: ReturnType<typeof setTimeout> | undefined;
    let isOver = false;
    const wait = () => {
      if (!isOver) timer = setTimeout(() => void renewNow().then(wait), pause);
    };
    wait();
    return () => {
      isOver = true;
      clearTimeout(timer);
    };
  }, [key, isKnown, pause]);
  return query;
}

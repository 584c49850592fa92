import { focusManager, hashKey } from '@tanstack/react-query';
import { useEffect, useEffectEvent, useSyncExternalStore } from 'react';
import { timeLeft } from '@/domain/time/time';
import { queryClient } from '@/store/queryClient';
import { inOneChoice } from '@/store/session';
import { getQueryKeys } from './queryKeys';
import { ask, fetchPostQuery, usePostQuery, type PostQuery, type PostQueryOptions } from './usePostQuery';

async function renew<T>(options: PostQueryOptions<T>): Promise<void> {
  const queryKey = getQueryKeys(options);
  const held = queryClient.getQueryState(queryKey);
  if (held?.fetchStatus !== 'idle') return;
  const answer = await inOneChoice(() => ask(options));
  // What a save has put in meanwhile is newer.
  if (queryClient.getQueryState(queryKey) !== held) return renew(options);
  queryClient.setQueryData(queryKey, answer ?? null);
}

/** By their keys, the renewals that are under way. */
const renewals = new Map<string, Promise<void>>();

/** What the hook below shows, for what builds on it. An answer older than `staleTime` gives way to the next one first. */
export async function fetchRenewed<T>(options: PostQueryOptions<T> & { staleTime: number }): Promise<T | null> {
  const queryKey = getQueryKeys(options);
  const { dataUpdatedAt = 0, isInvalidated } = queryClient.getQueryState(queryKey) ?? {};
  // One that began before a change doesn't know of it.
  if (!isInvalidated && Date.now() - dataUpdatedAt > options.staleTime) await renewals.get(hashKey(queryKey));
  return fetchPostQuery(options);
}

/**
 * A read for changes of which no news may come: as long as it `isInUse`, it quietly asks for the next answer `pause`
 * milliseconds after each, unless the window is hidden. Not by a refetch, since one that fails would mark the known answer
 * as outdated, and whatever builds on that would fail too.
 */
export function useRenewedQuery<T>(options: PostQueryOptions<T>, pause: number, isInUse: boolean): PostQuery<T> {
  const query = usePostQuery(options);
  const key = hashKey(getQueryKeys(options));
  const isKnown = query.data !== undefined;
  const isSeen = useSyncExternalStore(focusManager.subscribe, () => focusManager.isFocused());
  const renewNow = useEffectEvent(async () => {
    const renewal = renew(options).catch(() => undefined);
    renewals.set(key, renewal);
    await renewal;
    if (renewals.get(key) === renewal) renewals.delete(key);
  });
  const firstPause = useEffectEvent(() => timeLeft(query.dataUpdatedAt, pause));
  useEffect(() => {
    if (!isKnown || !isInUse || !isSeen) return undefined;
    let timer: ReturnType<typeof setTimeout> | undefined;
    let isOver = false;
    const wait = (time: number) => {
      if (!isOver) timer = setTimeout(() => void renewNow().then(() => wait(pause)), time);
    };
    wait(firstPause());
    return () => {
      isOver = true;
      clearTimeout(timer);
    };
  }, [key, isKnown, isInUse, isSeen, pause]);
  return query;
}

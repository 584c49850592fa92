/*
 * Reads from the server by POST through the query cache: a hook for screens, a promise for other
 * code. Both end in `read`, which puts toasts and the caller's callbacks around `ask`. `ask` does
 * only the post, the list check and `withSent`, so it also serves where nothing may be shown. The
 * callbacks belong to a request: an answer that comes from the cache runs none of them.
 */
import { useQuery, type UseQueryResult } from '@tanstack/react-query';
import { Toast } from '@/popup/Toast';
import { defaultStaleTime, isRepeat, queryClient } from '@/store/queryClient';
import { inSession, OutdatedAnswer, settledChoice } from '@/store/session';
import { postAPI } from './client';
import { handlerError } from './handlerError';
import { listOf } from './listOf';
import { getQueryKeys } from './queryKeys';
import { metaOf, useReadOptions, type ReadOptions } from './readOptions';
import type { WithSent } from './sentLately';

export interface PostQueryOptions<T> extends ReadOptions {
  /** The reply must be a list; no data is an empty one. */
  isList?: boolean;
  loadingMsg?: string;
  successMsg?: string;
  hideErrorToast?: boolean;
  cacheTime?: number;
  refetchInterval?: number;
  onMutate?: () => void;
  interceptRequest?: (data: T) => Promise<unknown>;
  onResult?: (data: T, askedAt: number) => void;
  onSuccess?: (data: T) => void;
  onError?: () => void;
  withSent?: WithSent<T>;
}

export async function ask<T>({ path, params, isList, withSent }: PostQueryOptions<T>): Promise<T> {
  // Taken before the post, so that it isn't later than the moment at which the server made its
  // answer.
  const askedAt = Date.now();
  const data = await postAPI<T>(path, params);
  const answer = isList ? (listOf(data) as T) : data;
  return answer && withSent ? withSent(answer, askedAt) : answer;
}

async function read<T>(options: PostQueryOptions<T>): Promise<T | null> {
  const { isBackground, refetchInterval, successMsg } = options;
  // A read that is polled is silent even without `isBackground`, or each round would show its
  // toasts again.
  const silent = isBackground || refetchInterval !== undefined;
  const endLoading = silent || Toast.isTellingError() ? undefined : Toast.loading(options.loadingMsg ?? '正在处理');
  options.onMutate?.();
  const askedAt = Date.now();
  let data: T;
  try {
    data = await ask(options);
    await inSession(async () => options.interceptRequest?.(data));
    options.onResult?.(data, askedAt);
  } catch (failure) {
    // An answer that came too late for its session passes on without a toast and without
    // `onError`.
    if (failure instanceof OutdatedAnswer) throw failure;
    if (!options.hideErrorToast) handlerError(failure);
    options.onError?.();
    throw failure;
  } finally {
    endLoading?.();
  }
  if (!silent && successMsg) Toast.success(successMsg);
  // Outside the `try`: a callback that throws here rejects the read, but neither shows an error
  // nor runs `onError`.
  options.onSuccess?.(data);
  // The cache takes no undefined for an answer.
  return data ?? null;
}

export type PostQuery<T> = UseQueryResult<T | null>;

export const usePostQuery = <T>(options: PostQueryOptions<T>): PostQuery<T> =>
  useQuery({
    ...useReadOptions(options),
    // A repeat shows no toasts, whatever the options say; its callbacks still run.
    queryFn: ({ queryKey }) =>
      read(isRepeat(queryKey) ? { ...options, isBackground: true, hideErrorToast: true } : options),
    gcTime: options.cacheTime ?? Infinity,
    refetchInterval: options.refetchInterval,
  });

/** The same read for code outside a screen: the cached answer while it is fresh, else the server's. */
export const fetchPostQuery = <T>(options: PostQueryOptions<T>): Promise<T | null> =>
  inSession(async () => {
    await settledChoice();
    return queryClient.fetchQuery({
      queryKey: getQueryKeys(options),
      queryFn: () => read(options),
      meta: metaOf(options),
      staleTime: options.staleTime ?? defaultStaleTime,
      gcTime: options.cacheTime ?? Infinity,
    });
  });

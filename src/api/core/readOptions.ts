import type { QueryKey } from '@tanstack/react-query';
import { useDrawnFrom } from '@/store/drawnFrom';
import { getLoginStatus, useIsLogin, useOwner } from '@/store/loginState';
import { defaultStaleTime } from '@/store/queryClient';
import type { Body } from './client';
import { getQueryKeys } from './queryKeys';

export interface ReadOptions {
  path: string;
  params?: Body;
  key?: QueryKey;
  /** false: the read runs signed out too, and its entry belongs to nobody. */
  verifyLogin?: boolean;
  enabled?: boolean;
  /** The reply stays in memory: it holds a secret, or is worthless at the next start. */
  neverSaved?: boolean;
  /** The pens go by it: after a failure it is read again until it succeeds. */
  untilRead?: boolean;
  staleTime?: number;
  /** No toasts but those of errors. */
  isBackground?: boolean;
  /** What was just sent outweighs an older answer: see `sentLately`. */
  withSent?: unknown;
}

/** What the app wants to know of a read that it finds in the cache. */
export const metaOf = ({ neverSaved, untilRead, isBackground: isQuiet, withSent }: ReadOptions) => ({
  neverSaved,
  untilRead,
  isQuiet,
  withSent,
});

/** What the query cache is told of a component's read, whole or page by page. */
export function useReadOptions(options: ReadOptions & { paged?: boolean }) {
  const { verifyLogin = true, enabled = true, staleTime = defaultStaleTime, paged, isBackground } = options;
  useOwner();
  const isLogin = useIsLogin();
  return {
    queryKey: useDrawnFrom(getQueryKeys(options)),
    meta: metaOf({ ...options, isBackground: paged || isBackground }),
    // A logout is to be known before the screens are drawn anew: they read again as they come into view.
    enabled: enabled && (!verifyLogin || (isLogin && (() => getLoginStatus().isLogin === true))),
    staleTime,
  };
}

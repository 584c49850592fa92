import { QueryClient, type QueryKey } from '@tanstack/react-query';
import { persistQueryClient, type PersistedClient } from '@tanstack/react-query-persist-client';
import { edition } from '@/config/edition';
import {
  QUERY_CLIENT_USER_IS_LOGIN_KEY,
  QUERY_CLIENT_USER_LOGIN_INFO_KEY,
  QUERY_CLIENT_USER_LOGIN_ORGAN_INFO_KEY,
  QUERY_CLIENT_USER_LOGIN_STUDENT_INFO_KEY,
} from '@/config/storageKeys';
import { asyncStore } from '@/platform/storage/asyncStore';
import { ownListKeys } from './ownLists';

export const defaultStaleTime = 30000;

export const queryClient = new QueryClient({
  defaultOptions: {
    queries: {
      staleTime: defaultStaleTime,
      gcTime: Infinity,
      retry: 0,
      // Requests go out without a network too: their failure is what tells the user about it.
      networkMode: 'always',
      refetchOnWindowFocus: false,
      refetchOnReconnect: false,
    },
    mutations: { retry: 0, networkMode: 'always', gcTime: 0 },
  },
});

/** Marks every entry whose key begins with these items as stale and reads again those in use. */
export function invalidate(...keys: (string | QueryKey)[]) {
  for (const key of keys) void queryClient.invalidateQueries({ queryKey: typeof key === 'string' ? [key] : key });
}

/** Who is signed in is restored from the encrypted store alone; a copy here could outlive a logout. */
const neverSaved = new Set<unknown>([
  QUERY_CLIENT_USER_IS_LOGIN_KEY,
  QUERY_CLIENT_USER_LOGIN_INFO_KEY,
  QUERY_CLIENT_USER_LOGIN_ORGAN_INFO_KEY,
  QUERY_CLIENT_USER_LOGIN_STUDENT_INFO_KEY,
  ...ownListKeys,
]);

/** Answers that somebody else got here stay in memory at most: the next user of the device has no business with them. */
function isAnothers(key: QueryKey): boolean {
  const { userId } = (key.at(-1) ?? {}) as { userId?: string };
  return !!userId && userId !== queryClient.getQueryData<{ id: string } | null>([QUERY_CLIENT_USER_LOGIN_INFO_KEY])?.id;
}

const savedUnder = 'query_cache';
/** Older answers would make each save and start slower than they are worth. */
const longestSaved = 7 * 24 * 3600 * 1000;
const saveInterval = 1000;

let waiting: PersistedClient | undefined;

const persister = {
  persistClient(client: PersistedClient) {
    if (!waiting) {
      setTimeout(() => {
        const latest = waiting;
        waiting = undefined;
        void asyncStore.set(savedUnder, JSON.stringify(latest));
      }, saveInterval);
    }
    waiting = client;
  },
  async restoreClient() {
    const text = await asyncStore.get(savedUnder);
    return text ? (JSON.parse(text) as PersistedClient) : undefined;
  },
  removeClient: () => asyncStore.remove(savedUnder),
};

export function connectPersistence() {
  const [, restored] = persistQueryClient({
    queryClient,
    persister,
    maxAge: Infinity,
    buster: edition.version,
    dehydrateOptions: {
      shouldDehydrateMutation: () => false,
      shouldDehydrateQuery: ({ queryKey, gcTime, state }) =>
        state.status === 'success' &&
        gcTime > 0 &&
        state.dataUpdatedAt > Date.now() - longestSaved &&
        !neverSaved.has(queryKey[0]) &&
        !isAnothers(queryKey),
    },
  });
  return restored;
}

import {
  hashKey,
  partialMatchKey,
  QueryClient,
  type Query,
  type QueryKey,
  type QueryPersister,
} from '@tanstack/react-query';
import {
  QUERY_CLIENT_USER_IS_LOGIN_KEY,
  QUERY_CLIENT_USER_LOGIN_INFO_KEY,
  QUERY_CLIENT_USER_LOGIN_ORGAN_INFO_KEY,
  QUERY_CLIENT_USER_LOGIN_STUDENT_INFO_KEY,
  STORAGE_USER_LOGIN_INFO_KEY,
} from '@/config/storageKeys';
import { fetchQueryPathKey } from '@/domain/text/text';
import { readRecord } from '@/platform/storage/storage';
import { ownListKeys } from './ownLists';
import { repeatsOf } from './repeats';
import { savedRepliesOf } from './savedReplies';
import { inOneChoice, inSession, OutdatedAnswer } from './session';

export const defaultStaleTime = 30000;

/** Ends a read as if it had never begun. */
const callOff = (query: Query) => query.cancel({ revert: true });

const isOld = (query: Query) => query.isStaleByTime((query.options as { staleTime?: number }).staleTime);

/** Stands around every read: a saved reply that is still fresh spares it, and what is outdated is read anew. */
const aroundRead: QueryPersister = async (read, context, query) => {
  try {
    const restoring = savedReplies.restoring(query);
    if (restoring) {
      await inSession(() => restoring);
      if (!isOld(query)) return void callOff(query);
    }
    return await inOneChoice(() => read(context));
  } catch (failure) {
    if (failure instanceof OutdatedAnswer && !context.signal.aborted)
      void callOff(query).then(() => queryClient.refetchQueries({ type: 'active', predicate: (one) => one === query }));
    throw failure;
  }
};

export const queryClient: QueryClient = new QueryClient({
  defaultOptions: {
    queries: {
      staleTime: defaultStaleTime,
      gcTime: Infinity,
      retry: 0,
      // Requests go out without a network too: their failure is what tells the user about it.
      networkMode: 'always',
      refetchOnWindowFocus: false,
      refetchOnReconnect: false,
      persister: aroundRead,
    },
    mutations: { retry: 0, networkMode: 'always', gcTime: 0 },
  },
});

/** Who is signed in is restored from the encrypted store alone; a copy here could outlive a logout. */
const loginKeys = new Set<unknown>([
  QUERY_CLIENT_USER_IS_LOGIN_KEY,
  QUERY_CLIENT_USER_LOGIN_INFO_KEY,
  QUERY_CLIENT_USER_LOGIN_ORGAN_INFO_KEY,
  QUERY_CLIENT_USER_LOGIN_STUDENT_INFO_KEY,
  ...ownListKeys,
]);

export const savedReplies = savedRepliesOf(queryClient, {
  isSaved: ({ queryKey, gcTime, meta }) => gcTime > 0 && !meta?.neverSaved && !loginKeys.has(queryKey[0]),
  userId: () => readRecord<{ id: string }>(STORAGE_USER_LOGIN_INFO_KEY)?.id,
});

const repeats = repeatsOf(queryClient);
export const { isRepeat } = repeats;

/** Names reads: by their path or its last segment, by another item of their key, or by the key's first items. */
export type ReadName = string | QueryKey;

const isNamed = (key: QueryKey, name: ReadName) =>
  typeof name === 'string' ? key.includes(fetchQueryPathKey(name)) : partialMatchKey(key, name);

const isAmong = (names: ReadName[]) => (key: QueryKey) => names.some((name) => isNamed(key, name));
const entriesOf = (names: ReadName[]) => {
  const matches = isAmong(names);
  return queryClient.getQueryCache().findAll({ predicate: ({ queryKey }) => matches(queryKey) });
};

/** Marks the entries of these reads as stale and reads again those in use. */
export function invalidate(...names: ReadName[]) {
  if (names.length === 0) return;
  const matches = isAmong(names);
  savedReplies.invalidate(matches);
  repeats.expect(entriesOf(names));
  void queryClient.invalidateQueries({ predicate: ({ queryKey }) => matches(queryKey) });
}

/**
 * The same after a change of the user's own. What then still reads as before is read once more, since the school may show
 * the change only after a moment; and all of it after `processing`, if the school takes so long.
 */
export function readChanged(names: ReadName[], processing?: number) {
  repeats.follow(() => entriesOf(names), processing);
  invalidate(...names);
}

/** Reads again what open screens show and is no longer fresh, but for what would raise its toast over them. */
export const readOldAgain = () =>
  queryClient.refetchQueries({ type: 'active', predicate: (query) => !!query.meta?.isQuiet && isOld(query) });

/** Drops these entries' answers, from the device too, and reads again those in use. */
export function dropAnswers(keys: Iterable<QueryKey>) {
  for (const queryKey of keys) {
    savedReplies.forget(hashKey(queryKey));
    void queryClient.resetQueries({ queryKey, exact: true });
  }
}

import type { InfiniteData, Query, QueryClient, QueryKey } from '@tanstack/react-query';
import { pauseAfter } from '@/domain/time/time';

/** Of what only a screen shows: a minute and a half. */
export const mostTries = 7;

/** A school's lists may follow a change only after a moment: they come from a search index, or a copy of its records. */
export const followTime = 2000;

const ignore = () => undefined;

/** Without what signs the addresses of files, which may be another in each reply. */
const textOf = (answer: unknown) => JSON.stringify(answer)?.replace(/\?[^"]*/g, '');
export const isSameAnswer = (one: unknown, other: unknown) => one === other || textOf(one) === textOf(other);

type Paged = InfiniteData<unknown> | null | undefined;

/** Of a list that comes by pages those count that were known before: the user may have scrolled on since. */
function readsAsBefore({ state: { data }, options }: Query, before: unknown) {
  if (!('getNextPageParam' in options)) return isSameAnswer(before, data);
  const known = (before as Paged)?.pages;
  return isSameAnswer(known, (data as Paged)?.pages.slice(0, known?.length));
}

/** Ends with the read that is under way: it may have begun before a change. */
const settled = async (query: Query) => (query.state.fetchStatus === 'idle' ? undefined : query.fetch().catch(ignore));

/** Marks a read that nobody has asked for. */
const unasked = { isUnasked: true } as Query['state']['fetchMeta'] & object;

/**
 * Reads again, without a word, what has changed and couldn't be read or still reads as before. After a failure, of which the
 * user knows, it does so ever more slowly, and gives up after a few tries, but not with what is `untilRead`.
 */
export function repeatsOf(client: QueryClient) {
  /** How often they have failed since they were to be read anew. */
  const failures = new WeakMap<object, number>();
  /** By entry, the latest change that its answer may lack. */
  const changes = new WeakMap<object, object>();

  const repeat = (query: Query) => void query.fetch(undefined, { meta: unasked }).catch(ignore);

  function repeatFailed(query: Query, failure: number) {
    const { status, errorUpdateCount } = query.state;
    // Else something has read it since, or it will be read as it comes into view.
    if (status === 'error' && errorUpdateCount === failure && query.isActive()) repeat(query);
  }

  client.getQueryCache().subscribe((event) => {
    if (event.type !== 'updated') return;
    const { query, action } = event;
    if (action.type === 'success' && !action.manual) {
      // A next page has gone first: the others are still to be read.
      if (query.state.fetchMeta?.fetchMore && failures.has(query)) void readOnceMore(query);
      else failures.delete(query);
    }
    if (action.type !== 'error') return;
    const isUntilRead = query.meta?.untilRead === true;
    const count = failures.get(query) ?? (isUntilRead ? 0 : mostTries);
    if (count >= mostTries && !isUntilRead) return void failures.delete(query);
    failures.set(query, count + 1);
    setTimeout(repeatFailed, pauseAfter(count + 1), query, query.state.errorUpdateCount);
  });

  /** These have changed. */
  const expect = (queries: Query[]) => queries.forEach((query) => failures.set(query, 0));

  async function readOnceMore(query: Query) {
    await settled(query);
    query.invalidate();
    expect([query]);
    if (query.isActive()) repeat(query);
  }

  return {
    expect,
    /**
     * The user has changed these, which are about to be read. What still reads as before after `followTime` is read once
     * more, as is what was opened meanwhile; and all of it after `processing`.
     */
    follow(changed: () => Query[], processing?: number) {
      const before = new Map<Query, unknown>();
      for (const query of changed()) {
        const { data } = query.state;
        // Others may differ by something else: an earlier change, or what happened while no screen showed them.
        if (data !== undefined && query.isActive() && !changes.has(query)) before.set(query, data);
        changes.set(query, before);
      }
      async function look(query: Query) {
        // Or a later change looks after it.
        if ((changes.get(query) ?? before) !== before) return;
        changes.delete(query);
        await settled(query);
        if (!before.has(query) || readsAsBefore(query, before.get(query))) void readOnceMore(query);
      }
      setTimeout(() => changed().forEach((query) => void look(query)), followTime);
      if (processing) setTimeout(() => changed().forEach((query) => void readOnceMore(query)), processing);
    },
    /** Nobody has asked for it, or the user knows that it can't be read at the moment. */
    isRepeat(queryKey: QueryKey) {
      const query = client.getQueryCache().find({ queryKey });
      return !!query && (query.state.fetchMeta === unasked || (failures.get(query) ?? 0) > 0);
    },
  };
}

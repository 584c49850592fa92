import type { Query, QueryClient, QueryKey } from '@tanstack/react-query';
import { pauseAfter } from '@/domain/time/time';

/** Of what only a screen shows: a minute and a half. */
export const mostTries = 7;

const ignore = () => undefined;

/**
 * Reads again what has changed and couldn't be read: ever more slowly, and without a word, since the user knows. It gives
 * up after a few tries, but not with what is `untilRead`.
 */
export function repeatsOf(client: QueryClient) {
  /** How often they have failed since they were to be read anew. */
  const failures = new WeakMap<object, number>();

  function repeat(query: Query, failure: number) {
    const { status, errorUpdateCount } = query.state;
    // Else something has read it since, or it will be read as it comes into view.
    if (status === 'error' && errorUpdateCount === failure && query.isActive()) query.fetch().catch(ignore);
  }

  client.getQueryCache().subscribe((event) => {
    if (event.type !== 'updated') return;
    const { query, action } = event;
    if (action.type === 'success' && !action.manual) failures.delete(query);
    if (action.type !== 'error') return;
    const isUntilRead = query.meta?.untilRead === true;
    const count = failures.get(query) ?? (isUntilRead ? 0 : mostTries);
    if (count >= mostTries && !isUntilRead) return void failures.delete(query);
    failures.set(query, count + 1);
    setTimeout(repeat, pauseAfter(count + 1), query, query.state.errorUpdateCount);
  });

  return {
    /** These have changed. */
    expect: (queries: Query[]) => queries.forEach((query) => failures.set(query, 0)),
    /** The user knows that it can't be read at the moment. */
    isFailing: (queryKey: QueryKey) => (failures.get(client.getQueryCache().find({ queryKey }) ?? {}) ?? 0) > 0,
  };
}

import { hashKey } from '@tanstack/react-query';
import { sessionNumber } from '@/store/session';
import { listOf } from './listOf';

interface Making<Row, Reply> {
  /** All that the user may choose anew before pressing again: only the very same is taken up. */
  asked: unknown;
  /** So many of the newest rows of its kind. */
  newest: (count: number) => Promise<unknown>;
  isIt: (row: Row) => boolean;
  make: () => Promise<Reply>;
  /** Goes on with what the school has made, the first of several first. */
  takeUp: (made: Row[]) => Reply | Promise<Reply>;
}

const mostMade = 10;
/** After that the same may be wanted once more. */
const longestRetry = 600_000;

/** What was asked for and not answered, with the rows that there were before. */
const unanswered = new Map<string, { before: Set<string>; at: number }>();

/**
 * Makes what the school would keep a second time. Asked again after a lost reply, it takes up what the school has made
 * since.
 */
export async function once<Row extends { id: string }, Reply>(making: Making<Row, Reply>): Promise<Reply> {
  const { asked, newest, isIt, make, takeUp } = making;
  const key = hashKey([sessionNumber(), asked]);
  const latest = unanswered.get(key);
  const earlier = latest && Date.now() - latest.at < longestRetry ? latest : undefined;
  // More before than are looked at later: when one is deleted, an older one moves up.
  const rows = listOf<Row>(await newest(earlier ? mostMade : 2 * mostMade));
  const before = earlier?.before ?? new Set(rows.map(({ id }) => id));
  const made = rows.filter((row) => !before.has(row.id) && isIt(row)).reverse();
  unanswered.delete(key);
  try {
    return await (made.length > 0 ? takeUp(made) : make());
  } catch (failure) {
    unanswered.set(key, { before, at: Date.now() });
    throw failure;
  }
}

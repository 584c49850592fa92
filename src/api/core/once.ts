import { hashKey } from '@tanstack/react-query';
import { getLoginStatus } from '@/store/loginState';
import { sessionNumber } from '@/store/session';
import { listOf } from './listOf';

interface Making<Row, Sent, Reply> {
  /** What it is made of. Asked for once more, by that it is the same, whatever else has been changed. */
  of: unknown;
  /** What is sent this time. */
  sent: Sent;
  /** So many of the newest rows among which the outcome of each of these tries would be. */
  newest: (count: number, tries: Sent[]) => Promise<unknown>;
  /** Whether an earlier try has made this row. */
  isIt: (row: Row, tried: Sent) => boolean | Promise<boolean>;
  make: () => Promise<Reply>;
  /** Goes on with what the school has made, the first of several first. `isChanged`: not all tries have sent the same. */
  takeUp: (made: Row[], isChanged: boolean) => Reply | Promise<Reply>;
}

interface Unanswered {
  tries: unknown[];
  /** The rows that none of them has made. */
  others: Set<string>;
  at: number;
}

const mostMade = 10;
/** After that the same may be wanted once more. */
const longestRetry = 600_000;

/** What was asked for and not answered. */
const unanswered = new Map<string, Unanswered>();

/**
 * Makes what the school would keep a second time. Asked again after a lost reply, it takes up what the school has made
 * since.
 */
export async function once<Row extends { id: string }, Sent, Reply>(making: Making<Row, Sent, Reply>): Promise<Reply> {
  const { of, sent, newest, isIt, make, takeUp } = making;
  const { orgin, student } = getLoginStatus();
  const key = hashKey([sessionNumber(), orgin?.id, student?.id, of]);
  const latest = unanswered.get(key);
  const earlier = latest && Date.now() - latest.at < longestRetry ? latest : undefined;
  const tried = (earlier?.tries ?? []) as Sent[];
  const tries = tried.some((one) => hashKey([one]) === hashKey([sent])) ? tried : [...tried, sent];
  // More at first than are looked at later: when one is deleted, an older one moves up.
  const rows = listOf<Row>(await newest(earlier ? mostMade : 2 * mostMade, tries));
  const others = new Set(earlier?.others);
  const made: Row[] = [];
  for (const row of rows) {
    if (others.has(row.id)) continue;
    const isMade = await Promise.all(tried.map((one) => isIt(row, one)));
    if (isMade.includes(true)) made.unshift(row);
    else others.add(row.id);
  }
  unanswered.delete(key);
  try {
    return await (made.length > 0 ? takeUp(made, tries.length > 1) : make());
  } catch (failure) {
    unanswered.set(key, { tries, others, at: Date.now() });
    throw failure;
  }
}

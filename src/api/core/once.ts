import { hashKey } from '@tanstack/react-query';
import { getLoginStatus } from '@/store/loginState';
import { OutdatedAnswer, sessionNumber } from '@/store/session';
import { untilFollowed } from './askAgain';
import { isRefusal } from './envelope';
import { listOf } from './listOf';

interface Making<Row, Sent, Reply> {
  /** One entry, or one for each class when a single request is for several: each may be asked for again by itself. */
  asked: {
    /** What it is made of. Asked for once more, by that it is the same, whatever else has been changed. */
    of: unknown;
    /** What is sent this time. */
    sent: Sent;
  }[];
  /** So many of the newest rows among which the outcome of each of these tries would be. */
  newest: (count: number, tries: Sent[]) => Promise<unknown>;
  /** Whether an earlier try has made this row. */
  isIt: (row: Row, tried: Sent) => boolean | Promise<boolean>;
  make: () => Promise<Reply>;
  /** Goes on with what the school has made, the first of several first. `isChanged`: not all tries have asked the same. */
  takeUp: (made: Row[], isChanged: boolean) => Reply | Promise<Reply>;
}

interface Try<Sent = unknown> {
  /** Who asks, and what it is made of. */
  key: string;
  sent: Sent;
  /** All that was asked for at once. */
  together: string;
  /** The rows that it hasn't made; absent: it is yet to be sent. */
  others?: Set<string>;
  at: number;
  /** The school has answered: nothing that it has made is yet to be listed. */
  isRefused?: boolean;
}

const mostMade = 10;
/** After that the same may be wanted once more. */
const longestRetry = 600_000;

/** What was asked for and not answered. */
let unanswered: Try[] = [];

/**
 * Makes what the school would keep a second time. Asked again without an answer to an earlier try, it takes up what the
 * school has made since.
 */
export async function once<Row extends { id: string }, Sent, Reply>(making: Making<Row, Sent, Reply>): Promise<Reply> {
  const { asked, newest, isIt, make, takeUp } = making;
  const { orgin, student } = getLoginStatus();
  const who = [sessionNumber(), orgin?.id, student?.id];
  const at = Date.now();
  const together = hashKey(asked);
  const own: Try<Sent>[] = asked.map(({ of, sent }) => ({ key: hashKey([who, of]), sent, together, at }));
  const isSame = ({ key }: Try) => own.some((one) => one.key === key);
  // What is yet to be sent gives way to this one.
  unanswered = unanswered.filter((one) => at - one.at < longestRetry && (one.others || !isSame(one)));
  const tried = unanswered.filter(isSame) as Try<Sent>[];
  unanswered.push(...own);
  const all = [...tried, ...own];

  const sent = all.map((one) => one.sent);
  // More at first than are looked at later: when one is deleted, an older one moves up.
  async function look() {
    const rows = listOf<Row>(await newest(tried.length > 0 ? mostMade : 2 * mostMade, sent));
    const others = new Set(tried.flatMap((one) => [...one.others!]));
    const made: Row[] = [];
    for (const row of rows) {
      const isMade = await Promise.all(tried.map((one) => !one.others!.has(row.id) && isIt(row, one.sent)));
      if (isMade.includes(true)) made.unshift(row);
      else others.add(row.id);
    }
    for (const { id } of made) others.delete(id);
    return { made, others };
  }
  // What the last try has made may not be among the rows yet.
  const triedAt = Math.max(0, ...tried.map((one) => (one.isRefused ? 0 : one.at)));
  const { made, others } = await untilFollowed(look, (found) => found.made.length > 0, triedAt);
  if (!own.every((one) => unanswered.includes(one))) throw new OutdatedAnswer();

  const note = (isRefused: boolean) => own.forEach((one) => Object.assign(one, { others, at: Date.now(), isRefused }));
  note(false);
  try {
    const isChanged = tried.some((one) => one.together !== together);
    const reply = await (made.length > 0 ? takeUp(made, isChanged) : make());
    unanswered = unanswered.filter((one) => !(all as Try[]).includes(one));
    return reply;
  } catch (failure) {
    note(isRefusal(failure));
    throw failure;
  }
}

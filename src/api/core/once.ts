import { hashKey } from '@tanstack/react-query';
import { getLoginStatus } from '@/store/loginState';
import { OutdatedAnswer, sessionNumber } from '@/store/session';
import { listOf } from './listOf';

interface Making<Row, Sent, Reply> {
  /** What it is made of. Asked for once more, by that it is the same, whatever else has been changed. */
  of: unknown;
  /** What is sent this time. */
  sent: Sent;
  /** What an earlier try was to do beside this one; absent: nothing. */
  rest?: (tried: Sent) => Sent | undefined;
  /** So many of the newest rows among which the outcome of each of these tries would be. */
  newest: (count: number, tries: Sent[]) => Promise<unknown>;
  /** Whether an earlier try has made this row. */
  isIt: (row: Row, tried: Sent) => boolean | Promise<boolean>;
  make: () => Promise<Reply>;
  /** Goes on with what the school has made, the first of several first. `isChanged`: not all tries have sent the same. */
  takeUp: (made: Row[], isChanged: boolean) => Reply | Promise<Reply>;
}

interface Try<Sent = unknown> {
  /** Who asks, and what it is made of. */
  key: string;
  sent: Sent;
  /** The rows that it hasn't made; absent: it is yet to be sent. */
  others?: Set<string>;
  at: number;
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
  const { of, sent, rest = () => undefined, newest, isIt, make, takeUp } = making;
  const { orgin, student } = getLoginStatus();
  const own: Try<Sent> = { key: hashKey([sessionNumber(), orgin?.id, student?.id, of]), sent, at: Date.now() };
  unanswered = unanswered.filter(({ at }) => own.at - at < longestRetry);
  const drop = (one: Try) => void (unanswered = unanswered.filter((other) => other !== one));
  const same = unanswered.filter(({ key }) => key === own.key) as Try<Sent>[];
  const tried = same.filter(({ others }) => others);
  // What is yet to be sent gives way to this one.
  for (const one of same) if (!one.others && !rest(one.sent)) drop(one);
  unanswered.push(own);

  // More at first than are looked at later: when one is deleted, an older one moves up.
  const count = tried.length > 0 ? mostMade : 2 * mostMade;
  const rows = listOf<Row>(await newest(count, [...tried.map((one) => one.sent), sent]));
  const others = new Set(tried.flatMap((one) => [...one.others!]));
  const made: Row[] = [];
  for (const row of rows) {
    const isMade = await Promise.all(tried.map((one) => !one.others!.has(row.id) && isIt(row, one.sent)));
    if (isMade.includes(true)) made.unshift(row);
    else others.add(row.id);
  }
  for (const { id } of made) others.delete(id);
  if (!unanswered.includes(own)) throw new OutdatedAnswer();

  Object.assign(own, { others, at: Date.now() });
  try {
    const isChanged = tried.some((one) => hashKey([one.sent]) !== hashKey([sent]));
    const reply = await (made.length > 0 ? takeUp(made, isChanged) : make());
    for (const one of [...tried, own]) {
      const left = rest(one.sent);
      if (left === undefined) drop(one);
      else one.sent = left;
    }
    return reply;
  } catch (failure) {
    own.at = Date.now();
    throw failure;
  }
}

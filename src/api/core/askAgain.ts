import { delay, shortPause } from '@/domain/time/time';
import { tryAgain } from '@/domain/time/tryAgain';
import { TransportFailure } from '@/platform/net/http';
import { inSession, OutdatedAnswer } from '@/store/session';
import { mayLack } from './sentLately';

/** Makes a request again that failed in a way that `mayPass`, for so many milliseconds and in this session only. */
const askAgainAfter =
  (mayPass: (failure: unknown) => boolean) =>
  <T>(ask: () => Promise<T>, longest: number): Promise<T> => {
    const end = Date.now() + longest - shortPause;
    return tryAgain(ask, async (failure) => {
      if (!mayPass(failure) || Date.now() >= end) throw failure;
      await inSession(() => delay(shortPause));
    });
  };

/** After a request that got no reply. A refusal is a reply. */
export const untilReplied = askAgainAfter((failure) => failure instanceof TransportFailure);

/** After a refusal, as a busy school gives it. Without a reply it fails at once. */
export const untilAnswered = askAgainAfter(
  (failure) => !(failure instanceof TransportFailure || failure instanceof OutdatedAnswer),
);

/** For what only the school can tell of something sent: asks until the answer knows of it, or should. */
export async function untilFollowed<T>(
  ask: () => Promise<T>,
  knows: (answer: T) => boolean,
  sentAt = Date.now(),
): Promise<T> {
  const isLast = !mayLack(sentAt);
  const answer = await ask();
  if (isLast || knows(answer)) return answer;
  await inSession(() => delay(500));
  return untilFollowed(ask, knows, sentAt);
}

import { delay, shortPause } from '@/domain/time/time';
import { tryAgain } from '@/domain/time/tryAgain';
import { TransportFailure } from '@/platform/net/http';
import { inSession, OutdatedAnswer } from '@/store/session';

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

/** Asks again for what has been changed a moment ago: for 4 s the school may answer as before. */
export async function untilFollowed<T>(ask: () => Promise<T>, isOld: (answer: T) => boolean): Promise<T> {
  let answer = await ask();
  for (let seconds = 1; seconds <= 4 && isOld(answer); seconds++) {
    await inSession(() => delay(1000));
    answer = await ask();
  }
  return answer;
}

import { untilAnswered } from '@/api/core/askAgain';
import { delay } from '@/domain/time/time';

const longestRead = 15_000;

/**
 * A list of pens as the school has it now; absent when there is no answer, and only then the list at hand serves. That
 * may name somebody who has given the pen away, and a pen that waits loses nothing: so a busy school is asked again.
 */
export const trueList = <T>(read: () => Promise<T>): Promise<T | undefined> =>
  Promise.race([untilAnswered(read, longestRead).catch(() => undefined), delay(longestRead).then(() => undefined)]);

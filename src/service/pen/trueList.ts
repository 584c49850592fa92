import { delay } from '@/domain/time/time';

const longestRead = 15_000;

/**
 * A list of pens as the school has it now; absent when there is no answer, and only then the list at hand serves. That
 * may name somebody who has given the pen away, and a pen that waits loses nothing.
 */
export const trueList = <T>(read: Promise<T>): Promise<T | undefined> =>
  Promise.race([read.catch(() => undefined), delay(longestRead).then(() => undefined)]);

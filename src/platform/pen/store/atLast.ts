import { delay, shortPause } from '@/domain/time/time';
import { tryAgain } from '@/domain/time/tryAgain';

/** Tries again and again what a full device refuses. */
export const atLast = <T>(step: () => Promise<T>): Promise<T> => tryAgain(step, () => delay(shortPause));

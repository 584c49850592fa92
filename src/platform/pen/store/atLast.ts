import { delay } from '@/domain/time/time';

const pauseAfterFailure = 2000;

/** Tries again and again what a full device refuses. */
export async function atLast<T>(step: () => Promise<T>): Promise<T> {
  try {
    return await step();
  } catch {
    await delay(pauseAfterFailure);
    return atLast(step);
  }
}

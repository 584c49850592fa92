import { delay } from '@/domain/time/time';
import { TransportFailure } from '@/platform/net/http';

const pause = 2000;

/** Makes a request again that got no reply, for so many milliseconds. A refusal is a reply. */
export async function untilReplied<T>(ask: () => Promise<T>, longest: number): Promise<T> {
  const end = Date.now() + longest;
  for (;;) {
    try {
      return await ask();
    } catch (failure) {
      if (!(failure instanceof TransportFailure) || Date.now() + pause >= end) throw failure;
      await delay(pause);
    }
  }
}

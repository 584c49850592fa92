import { storeName } from './storeName';

const channel = new BroadcastChannel(storeName);

/** Some browsers leave a window its turn that was put to sleep or has gone to another address. */
const longestWait = 10_000;

/** The app's other windows in this browser. */
export const otherWindows = {
  tell: (news: object) => channel.postMessage(news),
  listen<News>(take: (news: News) => void) {
    channel.onmessage = ({ data }: MessageEvent<News>) => take(data);
  },
  /** For what may also be done in two windows at once: it is where no turn comes, as in browsers without locks. */
  async inTurn(name: string, steps: () => Promise<void>) {
    try {
      await navigator.locks.request(`${storeName} ${name}`, { signal: AbortSignal.timeout(longestWait) }, steps);
    } catch {
      await steps();
    }
  },
};

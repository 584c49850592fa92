import { storeName } from './storeName';

const channel = new BroadcastChannel(storeName);

/** The app's other windows in this browser. */
export const otherWindows = {
  tell: (news: object) => channel.postMessage(news),
  listen<News>(take: (news: News) => void) {
    channel.onmessage = ({ data }: MessageEvent<News>) => take(data);
  },
};

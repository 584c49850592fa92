import { build } from '@/config/build';

const channel = new BroadcastChannel(`points${build.dataSpace}`);

/** The app's other windows in this browser. */
export const otherWindows = {
  tell: (news: object) => channel.postMessage(news),
  listen<News>(take: (news: News) => void) {
    channel.onmessage = ({ data }: MessageEvent<News>) => take(data);
  },
};

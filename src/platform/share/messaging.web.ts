import { saveFile } from '@/platform/files/saveFile.web';
import { hostModule } from '@/platform/host';
import type { Messaging } from './messaging';
import { shareText } from './shareText.web';

/** What is sent leaves the browser as a download or a text, so nothing has to be installed. */
const ours: Messaging = {
  register: () => undefined,
  isInstalled: async () => true,
  sendImage: saveFile,
  sendVideo: ({ title, videoUrl }) => shareText(`${title}\n${videoUrl}`),
};

export const messaging = hostModule('Messaging', ours);

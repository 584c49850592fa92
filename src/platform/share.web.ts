import type { ShareManager } from './share';
import { hostModule } from './host';
import { saveFile } from './saveFile.web';

const save = (path: string) => void saveFile(path).catch(() => undefined);
/** The browser's own share dialog where it has one, else the clipboard. */
const shareText = (text: string) =>
  void (navigator.share?.({ text }) ?? navigator.clipboard.writeText(text)).catch(() => undefined);

const ours: ShareManager = {
  shareLocalFile: save,
  shareSystemLocalFile: save,
  shareWXLocalFile: save,
  shareSystemText: shareText,
  shareText,
};

export const shareManager = hostModule('ShareManager', ours);

/*
 * Turns shared files into browser downloads and passes texts to shareText, behind the same
 * interface as on the phone.
 */
import { saveFile } from '@/platform/files/saveFile.web';
import { hostModule } from '@/platform/host';
import type { ShareManager } from './share';
import { shareText } from './shareText.web';

/**
 * Callers await nothing, so a failed download is swallowed here.
 */
const save = (path: string) => void saveFile(path).catch(() => undefined);

/** A file that is shared becomes a download. */
const ours: ShareManager = {
  shareLocalFile: save,
  shareSystemLocalFile: save,
  shareWXLocalFile: save,
  shareSystemText: shareText,
  shareText,
};

export const shareManager = hostModule('ShareManager', ours);

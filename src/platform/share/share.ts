import * as Sharing from 'expo-sharing';
import { Share } from 'react-native';
import { mimeType } from '@/domain/text/mimeType';
import { files } from '@/platform/files/files';
import { hostModule } from '@/platform/host';

/** Nothing is returned and nothing awaited: a target that isn't there changes nothing. */
export interface ShareManager {
  /** An empty package id lets the user choose the target. */
  shareLocalFile(path: string, packageId: string, label: string): void;
  shareSystemLocalFile(path: string, flag: boolean): void;
  shareSystemText(text: string): void;
  shareText(text: string, empty: string): void;
  shareWXLocalFile(path: string, kind: string): void;
}

const shareFile = async (path: string) => {
  await Sharing.shareAsync(await files.address(path), { mimeType: mimeType(path) }).catch(() => undefined);
};
const shareText = (message: string) => void Share.share({ message }).catch(() => undefined);

/** Without the host's module the system lets the user choose the target. */
const ours: ShareManager = {
  shareLocalFile: (path) => void shareFile(path),
  shareSystemLocalFile: (path) => void shareFile(path),
  shareWXLocalFile: (path) => void shareFile(path),
  shareSystemText: shareText,
  shareText,
};

export const shareManager = hostModule('ShareManager', ours);

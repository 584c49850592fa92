import { asksForAllFiles } from '@/platform/device/mobileAuth';
import { system } from '@/platform/device/system';

/** Where a user's documents are found. */
export interface DocumentSource {
  /** The app searches the shared storage itself; otherwise the system's picker does. */
  isScanned: boolean;
  /** Of the storage that all apps share. */
  root: string;
  downloads: string;
}

const root = '/storage/emulated/0';
/** The last Android that shows every app the documents of the others. */
const lastOpen = 29;

export const documentSource: DocumentSource = {
  isScanned: system.os === 'android' && (system.apiLevel <= lastOpen || asksForAllFiles),
  root,
  downloads: `${root}/Download`,
};

import { startActivityAsync } from 'expo-intent-launcher';
import * as Sharing from 'expo-sharing';
import { fileAt } from './files';
import { system } from './system';

const readAccess = 1;

/** Opens a file with an app of the phone; rejects with a `message` when none can. */
export async function openDocument(path: string, mime: string): Promise<void> {
  if (system.os === 'ios') return Sharing.shareAsync(fileAt(path).uri, { mimeType: mime });
  await startActivityAsync('android.intent.action.VIEW', { data: fileAt(path).contentUri, type: mime, flags: readAccess });
}

/** Starts the system's installer; it refuses a package that isn't a newer one of this app. */
export async function installPackage(path: string): Promise<void> {
  await openDocument(path, 'application/vnd.android.package-archive');
}

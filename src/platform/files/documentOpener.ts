import * as Application from 'expo-application';
import { FileMode } from 'expo-file-system';
import { startActivityAsync } from 'expo-intent-launcher';
import * as Sharing from 'expo-sharing';
import { system } from '@/platform/device/system';
import { hostModule } from '@/platform/host';
import { fileAt } from './files';
import { packageId } from './packageId';

/** The flag that lets the other app read the file. */
const readAccess = 1;

const DocumentOpener = hostModule('DocumentOpener', {
  open: (path: string, mime: string): Promise<unknown> =>
    startActivityAsync('android.intent.action.VIEW', {
      data: fileAt(path).contentUri,
      type: mime,
      flags: readAccess,
    }).catch(() => {
      throw new Error('没有可以打开此文件的应用');
    }),
  openWithFilePath: (path: string): Promise<void> | void => Sharing.shareAsync(fileAt(path).uri),
});

/** Opens a file with an app of the phone; rejects with a `message` when none can. */
export async function openDocument(path: string, mime: string): Promise<void> {
  await (system.os === 'ios' ? DocumentOpener.openWithFilePath(path) : DocumentOpener.open(path, mime));
}

function packageIdAt(path: string): string {
  const handle = fileAt(path).open(FileMode.ReadOnly);
  try {
    return packageId((offset, length) => {
      handle.offset = offset;
      return handle.readBytes(length);
    }, handle.size ?? 0);
  } finally {
    handle.close();
  }
}

/**
 * Hands a new version of the app to the system's installer. Any other app is refused here, and a version that somebody
 * else signed by the installer, which lets nothing but the same signature replace an app.
 */
export async function installPackage(path: string): Promise<void> {
  if (packageIdAt(path) !== Application.applicationId) throw new Error('Not a version of this app');
  openDocument(path, 'application/vnd.android.package-archive').catch(() => undefined);
}

/*
 * Fetches files from an address to the device and reports the outcome through one callback. The
 * entry points of `DownloadHelper` start the work without waiting for it; a failure on the way
 * becomes an empty path, so `completed` must test for that. Packages and videos go to the outgoing
 * folder under their given name, pictures to the cache under a name made here.
 */
import { httpScheme } from '@/config/build';
import { safeFileName } from '@/domain/text/text';
import { system } from '@/platform/device/system';
import { installPackage } from '@/platform/files/documentOpener';
import { files } from '@/platform/files/files';
import { outgoing } from '@/platform/files/outgoing';

interface Download {
  uri: string;
  fileName: string;
  downloadProgress: (percent: number) => void;
  /** Gets the file's path, or an empty text when there is none. */
  completed: (path: string) => void;
}

const isAndroid = system.os === 'android';

async function download({ uri, fileName, downloadProgress }: Omit<Download, 'completed'>): Promise<string> {
  const path = `${outgoing}/${safeFileName(fileName)}`;
  downloadProgress(0);
  // Without a positive length there is no percentage to tell. 50 of 200 bytes give 25, and the cap
  // holds the value at 100 when more arrives than was announced.
  await files.download(uri, path, (written, length) => {
    if (length > 0) downloadProgress(Math.min(100, Math.floor((written * 100) / length)));
  });
  return path;
}

async function install(given: Download): Promise<string> {
  if (!given.uri.startsWith(`${httpScheme}//`)) throw new Error('Packages come over the build’s scheme only');
  const path = await download(given);
  try {
    await installPackage(path);
  } catch (refusal) {
    // A package that the installer refuses isn't kept. The refusal is thrown on, so that
    // `completed` gets the empty path.
    await files.delete(path);
    throw refusal;
  }
  return path;
}

async function fetchPicture(uri: string): Promise<string> {
  // The random part keeps two pictures apart that are asked for in the same millisecond.
  const path = `${files.folders.cache}/${Date.now()}_${Math.random().toString(36).slice(2)}.png`;
  await files.download(uri, path);
  return isAndroid ? `file://${path}` : path;
}

const nothing = () => '';

export const DownloadHelper = {
  /** Downloads a new version of the app and hands it to the system's installer. */
  downloadFile: (given: Download) => void install(given).catch(nothing).then(given.completed),
  downloadVideo: (given: Download) => void download(given).catch(nothing).then(given.completed),
  downloadImage: ({ uri, completed }: Pick<Download, 'uri' | 'completed'>) =>
    void fetchPicture(uri).catch(nothing).then(completed),
};

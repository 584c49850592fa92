import ReactNativeBlobUtil from 'react-native-blob-util';
import { mimeType } from '@/domain/text/mimeType';
import { fileNameOf } from '@/domain/text/text';
import { system } from '@/platform/device/system';
import { files } from './files';

const isAndroid = system.os === 'android';
const { documents } = files.folders;
/** The first Android with a collection for downloads. */
const firstWithCollections = 29;

/**
 * Copies a file to where Android's file managers show downloads, in the place of an earlier one. It is the user's own
 * then. Apps can't do so on iPhones.
 */
export async function saveToDownloads(path: string): Promise<void> {
  if (!isAndroid) return;
  const { fs, MediaCollection } = ReactNativeBlobUtil;
  const name = fileNameOf(path);
  const place = `${fs.dirs.LegacyDownloadDir}/${name}`;
  await fs.unlink(place).catch(() => undefined);
  // There the library would write a Chinese name in percent signs, beside an empty file of the right one.
  if (system.apiLevel < firstWithCollections) await fs.cp(path, place);
  else await MediaCollection.copyToMediaStore({ name, parentFolder: '', mimeType: mimeType(name) }, 'Download', path);
}

/** Where libraries leave what they record and capture, outside the app's own folders. */
export async function libraryFolders(): Promise<string[]> {
  if (isAndroid) {
    const cache = `${await ReactNativeBlobUtil.android.getSDCardApplicationDir()}/cache`;
    return [cache, `${cache}/recordings`];
  }
  const temporary = `${documents.slice(0, documents.lastIndexOf('/'))}/tmp`;
  return [temporary, `${temporary}/ReactNative`];
}

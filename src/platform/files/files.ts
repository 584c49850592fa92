/*
 * Keeps the app's files on the phone through `expo-file-system`. Callers may pass plain paths or
 * file addresses: both are brought to one encoded address before a `File` or `Directory` is made
 * from it. Whatever writes goes through `placeAt`, which first makes the folder, while `size` and
 * `delete` go through `itemAt`, which throws when nothing is there.
 */
import { Directory, File, Paths } from 'expo-file-system';
import { isAddress, plainPath, type FileSystem } from './fileSystem';

/**
 * Each segment is encoded by itself so that the slashes between them stay: `#1 50%.txt` becomes
 * `%231%2050%25.txt`. Unencoded, `#` would end the path and `%` would start an escape.
 */
export const addressOf = (path: string) =>
  isAddress(path) ? path : `file://${plainPath(path).split('/').map(encodeURIComponent).join('/')}`;
export const fileAt = (path: string) => new File(addressOf(path));
const folderAt = (path: string) => new Directory(addressOf(path));

/** Browsers and iPhones fetch an address with a file's name as somebody wrote it; Android wants it encoded. */
const encoded = (address: string) => address.replace(/[\s"<>[\\\]^`{|}]|%(?![\da-f]{2})/gi, encodeURIComponent);

/**
 * The closing slash goes, since the folders below are joined on with one of their own.
 */
const documents = plainPath(Paths.document.uri).replace(/\/$/, '');

function makeFolder(path: string) {
  folderAt(path).create({ intermediates: true, idempotent: true });
}

/** The place for a file, in a folder that exists. */
function placeAt(path: string): File {
  const place = plainPath(path);
  makeFolder(place.slice(0, place.lastIndexOf('/')));
  return fileAt(place);
}

/** Asked this way, since `Paths.info` finds no Chinese name on an iPhone with iOS 16. */
const whatIsAt = (path: string) => [fileAt(path), folderAt(path)].find(({ exists }) => exists);

function itemAt(path: string) {
  const item = whatIsAt(path);
  if (!item) throw new Error(`Nothing at ${path}`);
  return item;
}

/**
 * A folder that doesn't exist counts as empty, so `list` and `entries` don't fail on it.
 */
const itemsIn = (folder: string) => (folderAt(folder).exists ? folderAt(folder).list() : []);

export const files: FileSystem = {
  folders: {
    documents,
    cache: plainPath(Paths.cache.uri).replace(/\/$/, ''),
    // Private ones: what is to leave the app is shared, or goes by `saveToDownloads`.
    external: `${documents}/external`,
    downloads: `${documents}/download`,
  },
  exists: async (path) => !!whatIsAt(path),
  makeFolder: async (path) => makeFolder(path),
  list: async (path) => itemsIn(path).map(({ name }) => name),
  entries: async (folder) =>
    itemsIn(folder).map((item) => ({
      name: item.name,
      path: `${plainPath(folder)}/${item.name}`,
      isFolder: item instanceof Directory,
      size: item instanceof File ? item.size : 0,
      mtime: (item instanceof File && item.modificationTime) || 0,
    })),
  // Unlike `entries`, which gives 0 for a folder, this asks the folder itself for its size.
  size: async (path) => itemAt(path).size ?? 0,
  readText: async (path) => fileAt(path).text(),
  readBytes: async (path) => fileAt(path).bytes(),
  readBase64: async (path) => fileAt(path).base64(),
  write: async (path, content) => placeAt(path).write(content),
  append: async (path, text) => placeAt(path).write(text, { append: true }),
  copy: async (from, to) => fileAt(from).copy(placeAt(to), { overwrite: true }),
  move: async (from, to) => fileAt(from).move(placeAt(to), { overwrite: true }),
  delete: async (path) => itemAt(path).delete(),
  async download(address, path, progress) {
    // The download grows under another name and moves to `path` only once complete. A failed one
    // thus leaves an earlier file at `path` as it was, and its partial file is deleted before the
    // failure is passed on.
    const part = `${plainPath(path)}.part`;
    try {
      await File.downloadFileAsync(encoded(address), placeAt(part), {
        idempotent: true,
        // A negative total, given when the length is unknown, is reported as 0.
        onProgress: ({ bytesWritten, totalBytes }) => progress?.(bytesWritten, Math.max(totalBytes, 0)),
      });
      await files.move(part, path);
    } catch (failure) {
      if (fileAt(part).exists) fileAt(part).delete();
      throw failure;
    }
  },
  address: async (path) => addressOf(path),
};

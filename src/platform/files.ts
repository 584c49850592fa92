import * as Application from 'expo-application';
import { Directory, File, Paths } from 'expo-file-system';
import type { FileSystem } from './fileSystem';
import { system } from './system';

const plain = (path: string) => (path.startsWith('file://') ? decodeURI(path.slice(7)) : path);
const address = (path: string) => (path.includes('://') ? path : `file://${encodeURI(path).replace(/[?#]/g, encodeURIComponent)}`);
const folderOf = (path: string) => path.slice(0, path.lastIndexOf('/'));
export const fileAt = (path: string) => new File(address(path));
const folderAt = (path: string) => new Directory(address(path));

const documents = plain(Paths.document.uri).replace(/\/$/, '');
const shared = '/storage/emulated/0';

/** A new file at the path, its folder made where it is missing. */
function newFile(path: string): File {
  folderAt(folderOf(path)).create({ intermediates: true, idempotent: true });
  return fileAt(path);
}

export const files: FileSystem = {
  folders: {
    documents,
    cache: plain(Paths.cache.uri).replace(/\/$/, ''),
    external: system.os === 'android' ? `${shared}/Android/data/${Application.applicationId}/files` : documents,
    downloads: system.os === 'android' ? `${shared}/Download` : documents,
  },
  exists: async (path) => Paths.info(address(path)).exists,
  makeFolder: async (path) => folderAt(path).create({ intermediates: true, idempotent: true }),
  list: async (folder) => (folderAt(folder).exists ? folderAt(folder).list().map(({ name }) => name) : []),
  async size(path) {
    const { size, exists } = fileAt(path).info();
    if (!exists) throw new Error(`No file at ${path}`);
    return size ?? 0;
  },
  readText: (path) => fileAt(path).text(),
  readBytes: (path) => fileAt(path).bytes(),
  readBase64: (path) => fileAt(path).base64(),
  write: async (path, content) => newFile(path).write(content),
  append: async (path, text) => newFile(path).write(text, { append: true }),
  copy: async (from, to) => fileAt(from).copy(newFile(to), { overwrite: true }),
  move: async (from, to) => fileAt(from).move(newFile(to), { overwrite: true }),
  // The library has separate classes for folders and files, so the kind is looked up first.
  delete: async (path) => (Paths.info(address(path)).isDirectory ? folderAt(path) : fileAt(path)).delete(),
  async download(from, path, progress) {
    // This also makes the folder of `path`, which the move below relies on.
    const part = newFile(`${path}.part`);
    try {
      await File.downloadFileAsync(from, part, {
        idempotent: true,
        // A negative total, meaning an unknown length, is reported as 0.
        onProgress: ({ bytesWritten, totalBytes }) => progress?.(bytesWritten, Math.max(totalBytes, 0)),
      });
      await part.move(fileAt(path), { overwrite: true });
    } catch (failure) {
      // A download that failed early may have left no partial file, and deleting a missing one
      // would throw and hide the real failure.
      if (fileAt(`${path}.part`).exists) fileAt(`${path}.part`).delete();
      throw failure;
    }
  },
  address: async (path) => address(path),
};

import type { FileEntry } from '@/domain/shell/fileEntry';

/** The plain path of a "file://" address, and of a path itself. */
export function plainPath(path: string): string {
  if (!path.startsWith('file://')) return path;
  const encoded = path.slice('file://'.length);
  try {
    return decodeURIComponent(encoded);
  } catch {
    // Somebody put the mark before a plain path that holds a "%".
    return encoded;
  }
}

/** Whether it is an address that needs no file of ours. */
export const isAddress = (path: string) => /^(https?|data|blob|content):/.test(path);

/** What the app needs of a file system. Paths are plain, a leading "file://" is accepted everywhere. */
export interface FileSystem {
  /** Folders without a final "/". `external` is for what other apps get, `downloads` outlives a logout. */
  folders: { documents: string; cache: string; external: string; downloads: string };
  exists(path: string): Promise<boolean>;
  /** With missing parents; an existing folder is no error. */
  makeFolder(path: string): Promise<void>;
  /** Names of the files and folders in it; none for a missing folder. */
  list(folder: string): Promise<string[]>;
  /** The same with size, time and kind. */
  entries(folder: string): Promise<FileEntry[]>;
  /** Bytes; of a folder, all that is in it. Like every reading, rejects when nothing is there. */
  size(path: string): Promise<number>;
  readText(path: string): Promise<string>;
  readBytes(path: string): Promise<Uint8Array>;
  readBase64(path: string): Promise<string>;
  /** This and all that put a file somewhere replace an old one and make missing folders. */
  write(path: string, content: string | Uint8Array): Promise<void>;
  append(path: string, text: string): Promise<void>;
  copy(from: string, to: string): Promise<void>;
  move(from: string, to: string): Promise<void>;
  /** A file, or a folder with all that is in it; rejects when nothing is there. */
  delete(path: string): Promise<void>;
  /**
   * Fetches into a temporary name and replaces `path` only after status 200; rejects otherwise.
   * `progress` gets the bytes so far and the length that the server named (0 when it named none).
   */
  download(address: string, path: string, progress?: (written: number, length: number) => void): Promise<void>;
  /** An address under which a view can show the file (a picture, a video, a PDF). Web addresses stay as they are. */
  address(path: string): Promise<string>;
}

/** What the app needs of a file system. Paths are plain, a leading "file://" is accepted everywhere. */
export interface FileSystem {
  /** Folders without a final "/". `external` is the app's own shared folder, `downloads` the public one. */
  folders: { documents: string; cache: string; external: string; downloads: string };
  exists(path: string): Promise<boolean>;
  /** With missing parents; an existing folder is no error. */
  makeFolder(path: string): Promise<void>;
  list(folder: string): Promise<string[]>;
  size(path: string): Promise<number>;
  readText(path: string): Promise<string>;
  readBytes(path: string): Promise<Uint8Array>;
  readBase64(path: string): Promise<string>;
  write(path: string, content: string | Uint8Array): Promise<void>;
  append(path: string, text: string): Promise<void>;
  copy(from: string, to: string): Promise<void>;
  move(from: string, to: string): Promise<void>;
  delete(path: string): Promise<void>;
  /**
   * Fetches into a temporary name and replaces `path` only after status 200; rejects otherwise.
   * `progress` gets the bytes so far and the length that the server named (0 when it named none).
   */
  download(address: string, path: string, progress?: (written: number, length: number) => void): Promise<void>;
  /** An address under which a view can show the file (a picture, a video, a PDF). */
  address(path: string): Promise<string>;
}

import { rounded } from '@/domain/numbers';

/** What a folder's listing says of a file or folder in it. */
export interface FileEntry {
  name: string;
  path: string;
  /** Bytes. */
  size: number;
  /** When it was last changed. */
  mtime: number;
  isFolder: boolean;
}

/** Files of one time keep the order in which they were found. */
export const newestFirst = (entries: FileEntry[]) => [...entries].sort((a, b) => b.mtime - a.mtime);

export function sizeText(bytes: number) {
  const kilo = rounded(bytes / 1024, 2);
  return kilo < 1024 ? `${kilo.toFixed(2)} KB` : `${(kilo / 1024).toFixed(2)} MB`;
}

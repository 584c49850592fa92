import { randomBytes } from 'node:crypto';

export interface StoredFile {
  type: string;
  bytes: Buffer | string;
}

/** Uploaded and made files, fetched under their address by whoever knows it. */
export class StoredFiles {
  private readonly files = new Map<string, StoredFile>();

  /** Gives the path under which the file can be fetched. */
  add(file: StoredFile, ending: string): string {
    const path = `/files/${randomBytes(12).toString('hex')}.${ending}`;
    this.files.set(path, file);
    return path;
  }

  /** A file that is drawn whenever it is fetched. */
  addLater(type: string, ending: string, draw: () => StoredFile['bytes']): string {
    const file = {
      type,
      get bytes() {
        return draw();
      },
    };
    return this.add(file, ending);
  }

  remove = (path: string) => this.files.delete(path);

  find = (path: string) => this.files.get(path);
}

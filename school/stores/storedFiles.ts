import { randomBytes } from 'node:crypto';
import { safeFileName } from '@/domain/text/text';

export interface StoredFile {
  type: string;
  bytes: Buffer | string;
  /** The account that sent it; none for what the school made. */
  uploaderId?: string;
}

/** Uploaded and made files, fetched under their address by whoever knows it. */
export class StoredFiles {
  private readonly files = new Map<string, StoredFile>();

  private readonly named = new Map<string, () => Promise<StoredFile>>();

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

  /** A file whose address ends in a name for people to read. It is made once, when it is first asked for. */
  addNamed(name: string, type: string, make: () => Promise<Buffer>): string {
    const path = `/files/${randomBytes(12).toString('hex')}/${encodeURIComponent(safeFileName(name))}`;
    let made: Promise<StoredFile> | undefined;
    this.named.set(path, () => (made ??= make().then((bytes) => ({ type, bytes }))));
    return path;
  }

  findNamed = (path: string) => this.named.get(path)?.();

  remove = (path: string) => this.files.delete(path) || this.named.delete(path);

  find = (path: string) => this.files.get(path);
}

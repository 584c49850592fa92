/*
 * Keeps files in IndexedDB behind the same interface as on the phone. One store holds an entry for
 * each file or explicitly made folder, the other holds the contents in numbered parts. Changes to
 * contents run through `change`, one transaction over both stores, so that an entry and its parts
 * stay in step. Afterwards the blob address remembered for the path is revoked, so that the next
 * `address` call makes one from the new contents. Paths pass through `plain` before they serve as
 * keys.
 */
import { openDB, type DBSchema, type IDBPTransaction } from 'idb';
import { build } from '@/config/build';
import { mimeType } from '@/domain/text/mimeType';
import { isAddress, plainPath, type FileSystem } from './fileSystem';

/**
 * The phone's files, kept by the browser. A file is a row of parts, so that appending writes the new part only. Folders
 * exist by the files below them or by an entry of their own.
 */
interface Entry {
  size: number;
  /**
   * Also the place that the next appended part takes, as places count from 0.
   */
  parts: number;
  folder?: boolean;
  /** When it was last written whole. */
  time?: number;
}

interface Disk extends DBSchema {
  entries: { key: string; value: Entry };
  /**
   * Keys sort by path and then by place, so reading a range of them gives a file's parts in order.
   */
  parts: { key: [path: string, place: number]; value: Blob | Uint8Array<ArrayBuffer> };
}

type Change = IDBPTransaction<Disk, ('entries' | 'parts')[], 'readwrite'>;

/**
 * One connection, opened on loading and awaited by whatever uses the database. The stores have no
 * key path, so each `put` must name its key.
 */
const opened = openDB<Disk>(`files${build.dataSpace}`, 1, {
  upgrade(fresh) {
    fresh.createObjectStore('entries');
    fresh.createObjectStore('parts');
  },
});

const plain = (path: string) => plainPath(path).replace(/\/+$/, '');
/**
 * Array keys compare item by item, so this spans all places of exactly this path.
 */
const partsOf = (path: string) => IDBKeyRange.bound([path, 0], [path, Infinity]);
/** "0" follows "/". */
const below = (folder: string) => IDBKeyRange.bound(`${folder}/`, `${folder}0`, false, true);

/**
 * Waits for the steps and for the commit, so a caller goes on only when the change is stored. The
 * steps may await nothing but requests of this transaction: IndexedDB commits it as soon as it is
 * left idle, and later requests would fail.
 */
async function change<T>(steps: (disk: Change) => Promise<T>): Promise<T> {
  const disk = (await opened).transaction(['entries', 'parts'], 'readwrite');
  const [result] = await Promise.all([steps(disk), disk.done]);
  return result;
}

async function remove(disk: Change, path: string) {
  await disk.objectStore('entries').delete(path);
  await disk.objectStore('parts').delete(partsOf(path));
}

async function put(disk: Change, path: string, parts: Disk['parts']['value'][]) {
  // Old parts go first: if three were replaced by one, places 1 and 2 would otherwise still be
  // read as part of the file.
  await remove(disk, path);
  const size = parts.reduce((sum, part) => sum + ('size' in part ? part.size : part.length), 0);
  await disk.objectStore('entries').put({ size, parts: parts.length, time: Date.now() }, path);
  await Promise.all(parts.map((part, place) => disk.objectStore('parts').put(part, [path, place])));
}

/** Blob addresses by path, good until the file changes. */
const shown = new Map<string, string>();

function forgetShown(path: string) {
  const old = shown.get(path);
  if (old) URL.revokeObjectURL(old);
  shown.delete(path);
}

/**
 * Expects a path already made plain. A folder's own entry is refused like a missing one.
 */
async function entryOf(path: string): Promise<Entry> {
  const entry = await (await opened).get('entries', path);
  if (!entry || entry.folder) throw new Error(`No file at ${path}`);
  return entry;
}

export async function blobOf(path: string): Promise<Blob> {
  await entryOf(path);
  return new Blob(await (await opened).getAll('parts', partsOf(path)), { type: mimeType(path) });
}

/** Keeps a file of the browser's without reading it into memory, except in Safari's private windows, which keep only bytes. */
export async function keepBlob(path: string, blob: Blob): Promise<void> {
  // Each try is a transaction of its own, and the bytes are read before the second begins, as
  // waiting for them inside would let it close.
  const keep = (part: Disk['parts']['value']) => change((disk) => put(disk, plain(path), [part]));
  await keep(blob).catch(async () => keep(new Uint8Array(await blob.arrayBuffer())));
  forgetShown(plain(path));
}

const bytesOf = (content: string | Uint8Array) =>
  typeof content === 'string' ? new TextEncoder().encode(content) : new Uint8Array(content);

async function relocate(from: string, to: string, keep: boolean) {
  // A move onto itself would write the file and then remove it.
  if (from === to) return;
  // Without this check a missing source would yield no parts, and `put` would replace the target
  // with an empty file.
  await entryOf(from);
  await change(async (disk) => {
    await put(disk, to, await disk.objectStore('parts').getAll(partsOf(from)));
    if (!keep) await remove(disk, from);
  });
  forgetShown(to);
  if (!keep) forgetShown(from);
}

export const files: FileSystem = {
  folders: { documents: '/documents', cache: '/cache', external: '/external', downloads: '/downloads' },
  async exists(path) {
    const db = await opened;
    return !!(await db.getKey('entries', plain(path))) || !!(await db.getKey('entries', below(plain(path))));
  },
  async makeFolder(path) {
    await (await opened).put('entries', { size: 0, parts: 0, folder: true }, plain(path));
  },
  async list(folder) {
    // For `/documents/b` this is 13, so `/documents/b/inner/two.txt` leaves `inner/two.txt` and
    // gives `inner`. The set merges the files that share a subfolder.
    const start = plain(folder).length + 1;
    const paths = await (await opened).getAllKeys('entries', below(plain(folder)));
    return [...new Set(paths.map((path) => path.slice(start).split('/')[0]!))];
  },
  async entries(folder) {
    const db = await opened;
    const described = (await files.list(folder)).map(async (name) => {
      const path = `${plain(folder)}/${name}`;
      const entry = await db.get('entries', path);
      // A name without an entry is a folder known only by the files below it.
      return { name, path, size: entry?.size ?? 0, mtime: entry?.time ?? 0, isFolder: !entry || !!entry.folder };
    });
    return Promise.all(described);
  },
  async size(path) {
    const at = plain(path);
    if (!(await files.exists(at))) throw new Error(`Nothing at ${at}`);
    const db = await opened;
    // The folder's own entry may be undefined and then adds 0; files at any depth below it count.
    const entries = [await db.get('entries', at), ...(await db.getAll('entries', below(at)))];
    return entries.reduce((sum, entry) => sum + (entry?.size ?? 0), 0);
  },
  readText: async (path) => (await blobOf(plain(path))).text(),
  readBytes: async (path) => new Uint8Array(await (await blobOf(plain(path))).arrayBuffer()),
  async readBase64(path) {
    const bytes = await files.readBytes(path);
    let text = '';
    // Each byte becomes an argument of the call, and engines limit how many one call takes. Slices
    // of 32,768 stay below that: 70,000 bytes take three rounds.
    for (let start = 0; start < bytes.length; start += 0x8000) {
      text += String.fromCharCode(...bytes.subarray(start, start + 0x8000));
    }
    return btoa(text);
  },
  async write(path, content) {
    await change((disk) => put(disk, plain(path), [bytesOf(content)]));
    forgetShown(plain(path));
  },
  async append(path, text) {
    const bytes = bytesOf(text);
    await change(async (disk) => {
      const entries = disk.objectStore('entries');
      // A missing file starts from zero, so appending creates it. With 6 bytes in 1 part, 9 more
      // bytes go to place 1 and the entry becomes 15 bytes in 2 parts. Reading and writing in one
      // transaction keeps two appends from taking the same place.
      const { size, parts } = (await entries.get(plain(path))) ?? { size: 0, parts: 0 };
      await disk.objectStore('parts').put(bytes, [plain(path), parts]);
      await entries.put({ size: size + bytes.length, parts: parts + 1 }, plain(path));
    });
    forgetShown(plain(path));
  },
  copy: (from, to) => relocate(plain(from), plain(to), true),
  move: (from, to) => relocate(plain(from), plain(to), false),
  async delete(path) {
    const gone = plain(path);
    if (!(await files.exists(gone))) throw new Error(`Nothing at ${gone}`);
    // The path itself is included even if it has no entry, since deleting an absent key does
    // nothing.
    const paths = [gone, ...(await (await opened).getAllKeys('entries', below(gone)))];
    await change((disk) => Promise.all(paths.map((each) => remove(disk, each))));
    paths.forEach(forgetShown);
  },
  async download(address, path, progress) {
    const reply = await fetch(address, { cache: 'no-store' });
    if (reply.status !== 200) throw new Error(`Status ${reply.status}`);
    // A missing or unreadable length is reported as 0.
    const length = Number(reply.headers.get('content-length')) || 0;
    const parts: Uint8Array<ArrayBuffer>[] = [];
    let written = 0;
    const reader = reply.body?.getReader();
    for (let next = await reader?.read(); next && !next.done; next = await reader?.read()) {
      parts.push(next.value);
      written += next.value.length;
      progress?.(written, length);
    }
    // Stored only after the whole reply has arrived, so a broken download leaves an earlier file
    // untouched.
    await keepBlob(path, new Blob(parts));
  },
  async address(path) {
    if (isAddress(path)) return path;
    const at = plain(path);
    const known = shown.get(at);
    if (known) return known;
    const blob = await blobOf(at);
    // Another view may have asked meanwhile.
    const address = shown.get(at) ?? URL.createObjectURL(blob);
    shown.set(at, address);
    return address;
  },
};

/*
 * Carries out the app's file calls on real files, in place of the phone's native code. Item turns
 * a file URL into a path and holds the checks that files and directories share; its subclasses add
 * reading, writing and listing. Room is shared with ./sqlite: write refuses while isFull() holds,
 * and delete hands the freed bytes to gainRoom. Downloads go straight to the target's path and
 * report back through answer, so an ended app never hears of them.
 */
import * as fs from 'node:fs';
import { get } from 'node:http';
import { dirname, join } from 'node:path';
import { pipeline } from 'node:stream/promises';
import { pathToFileURL } from 'node:url';
import { answer } from './life';
import { phone } from './phone';
import { gainRoom, isFull } from './sqlite';

function pathOf(address: string) {
  if (!address.startsWith('file:///')) throw new Error(`No file URL: ${address}`);
  return decodeURIComponent(new URL(address).pathname).replace(/(.)\/$/, '$1');
}
const addressOf = (path: string) => pathToFileURL(path).href;

/** As strict as the phones' own: what is missing or there already is refused. */
class Item {
  path: string;
  constructor(address: string) {
    this.path = pathOf(address);
  }
  validatePath() {}
  private mustExist() {
    if (!fs.existsSync(this.path)) throw new Error(`'${this.path}' does not exist`);
  }
  delete() {
    this.mustExist();
    // Measured before the removal, because sizeOf reads the disk.
    const size = sizeOf(this.path);
    fs.rmSync(this.path, { recursive: true });
    gainRoom(size);
  }
  get modificationTime() {
    return fs.statSync(this.path).mtimeMs;
  }
  /**
   * The common gate of copy and move. The old target is removed only after every check has passed,
   * so a refused call leaves both sides as they were.
   */
  private clear(to: Item, options?: { overwrite?: boolean }) {
    this.mustExist();
    if (!fs.existsSync(dirname(to.path))) throw new Error('Destination does not exist');
    if (fs.existsSync(to.path) && !options?.overwrite) throw new Error('Destination already exists');
    fs.rmSync(to.path, { recursive: true, force: true });
  }
  async copy(to: Item, options?: { overwrite?: boolean }) {
    this.clear(to, options);
    fs.cpSync(this.path, to.path, { recursive: true });
  }
  async move(to: Item, options?: { overwrite?: boolean }) {
    this.clear(to, options);
    fs.renameSync(this.path, to.path);
    // The item follows its file, so uri and later calls mean the new place.
    this.path = to.path;
  }
}

class FileSystemFile extends Item {
  get uri() {
    return addressOf(this.path);
  }
  get contentUri() {
    return `content://files${this.path}`;
  }
  /**
   * A folder at this path doesn't count: exists is then false and size null.
   */
  get exists() {
    return fs.existsSync(this.path) && fs.statSync(this.path).isFile();
  }
  get size() {
    return this.exists ? fs.statSync(this.path).size : null;
  }
  create() {
    if (this.exists) throw new Error('it already exists');
    fs.writeFileSync(this.path, '');
  }
  text = async () => fs.readFileSync(this.path, 'utf8');
  textSync = () => fs.readFileSync(this.path, 'utf8');
  bytes = async () => new Uint8Array(fs.readFileSync(this.path));
  base64 = async () => fs.readFileSync(this.path, 'base64');
  write(content: string | Uint8Array, options?: { append?: boolean }) {
    if (typeof content !== 'string' && !ArrayBuffer.isView(content)) throw new Error('Neither text nor typed array');
    // Thrown before the file is touched, so its former content stays. The length plays no part:
    // even an empty text is refused while the phone is full.
    if (isFull()) throw new Error('No space left on device');
    (options?.append ? fs.appendFileSync : fs.writeFileSync)(this.path, content);
  }
  open() {
    const file = fs.openSync(this.path, 'r');
    return {
      offset: 0,
      size: this.size,
      // Reads on from offset, which lives on the handle, so call it as a method of that handle. Of
      // a file with 10 bytes, reads of 8 give 8, then 2, then an empty array.
      readBytes(length: number) {
        const bytes = new Uint8Array(length);
        const count = fs.readSync(file, bytes, 0, length, this.offset);
        this.offset += count;
        return bytes.subarray(0, count);
      },
      close: () => fs.closeSync(file),
    };
  }
}

/**
 * Adds up the files at any depth; folders themselves count nothing, so an empty one gives 0. A
 * missing path throws.
 */
const sizeOf = (path: string): number =>
  fs.statSync(path).isFile()
    ? fs.statSync(path).size
    : fs.readdirSync(path).reduce((sum, name) => sum + sizeOf(join(path, name)), 0);

class FileSystemDirectory extends Item {
  get uri() {
    // The slash marks a folder, as in listAsRecords; pathOf takes it off again.
    return `${addressOf(this.path)}/`;
  }
  get exists() {
    return fs.existsSync(this.path) && fs.statSync(this.path).isDirectory();
  }
  get size() {
    return sizeOf(this.path);
  }
  create(options?: { intermediates?: boolean; idempotent?: boolean }) {
    // Only a folder is quietly accepted. A file of that name still ends in the error below, even
    // with idempotent.
    if (this.exists && options?.idempotent) return;
    if (fs.existsSync(this.path)) throw new Error('it already exists');
    fs.mkdirSync(this.path, { recursive: options?.intermediates });
  }
  listAsRecords() {
    return fs.readdirSync(this.path).map((name) => {
      const path = join(this.path, name);
      const isDirectory = fs.statSync(path).isDirectory();
      return { isDirectory, uri: addressOf(path) + (isDirectory ? '/' : '') };
    });
  }
}

async function download(address: string, file: FileSystemFile, options?: { idempotent?: boolean }) {
  // Android alone refuses an address that isn't escaped: "a%20b" passes, while "a b" and "100%"
  // don't.
  if (!phone.isIos && /[\s"<>[\\\]^`{|}]|%(?![\da-f]{2})/i.test(address)) throw new Error('Illegal character in path');
  if (!phone.isOnline) throw new Error('Unable to resolve host');
  if (file.exists && !options?.idempotent) throw new Error('Destination already exists');
  const reply = await new Promise<import('node:http').IncomingMessage>((resolve, reject) =>
    get(address, resolve).on('error', reject),
  );
  if (reply.statusCode !== 200) {
    // Drains the unread body so that the connection is let go. Nothing has been written yet, so an
    // existing target survives a reply such as 404.
    reply.resume();
    throw new Error(`response has status: ${reply.statusCode}`);
  }
  await pipeline(reply, fs.createWriteStream(file.path));
}

/** Below expo-file-system's own JavaScript. */
export const nativeFiles = {
  FileSystemFile,
  FileSystemDirectory,
  documentDirectory: `${addressOf(join(phone.root, 'documents'))}/`,
  cacheDirectory: `${addressOf(join(phone.root, 'cache'))}/`,
  bundleDirectory: 'asset://',
  info(address: string) {
    const path = pathOf(address);
    // An iPhone with iOS 16 takes the plain path for an address here, and refuses one with Chinese letters or blanks.
    const exists = fs.existsSync(path) && !(phone.isIos && /[^!-~]/.test(path));
    // On iOS an existing folder with a blank in its path is reported as missing, and isDirectory
    // is then null, not false.
    return { exists, isDirectory: exists ? fs.statSync(path).isDirectory() : null };
  },
  addListener: () => ({ remove: () => undefined }),
  // The address is read only once the download is complete; a failed download rejects with its own
  // error.
  downloadFileAsync: (...given: Parameters<typeof download>) => answer(download(...given), () => given[1].uri),
};

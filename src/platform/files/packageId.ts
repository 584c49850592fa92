import { inflateRaw } from 'pako';

/** Part of a file; a long package is never read whole. */
type ReadPart = (offset: number, length: number) => Uint8Array;

const manifest = 'AndroidManifest.xml';
const endMark = 0x06054b50;
const longestEnd = 0xffff + 22;
const deflated = 8;

const viewOf = (bytes: Uint8Array) => new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength);
const damaged = () => new Error('Not an Android package');

/** The unpacked manifest of a ZIP file. */
function readManifest(read: ReadPart, size: number): Uint8Array {
  const tailLength = Math.min(size, longestEnd);
  const tail = viewOf(read(size - tailLength, tailLength));
  let end = tailLength - 22;
  while (end >= 0 && tail.getUint32(end, true) !== endMark) end--;
  if (end < 0) throw damaged();

  const index = read(tail.getUint32(end + 16, true), tail.getUint32(end + 12, true));
  const view = viewOf(index);
  const found: { method: number; length: number; offset: number }[] = [];
  for (let at = 0; at + 46 <= index.length;) {
    const nameLength = view.getUint16(at + 28, true);
    const name = String.fromCharCode(...index.subarray(at + 46, at + 46 + nameLength));
    if (name === manifest) {
      found.push({
        method: view.getUint16(at + 10, true),
        length: view.getUint32(at + 20, true),
        offset: view.getUint32(at + 42, true),
      });
    }
    at += 46 + nameLength + view.getUint16(at + 30, true) + view.getUint16(at + 32, true);
  }
  // With two of them the installer might read the other one.
  const [entry, second] = found;
  if (!entry || second) throw damaged();
  const head = viewOf(read(entry.offset, 30));
  const start = entry.offset + 30 + head.getUint16(26, true) + head.getUint16(28, true);
  const packed = read(start, entry.length);
  return entry.method === deflated ? inflateRaw(packed) : packed;
}

/** A text of the string pool that starts at `pool`. */
function textAt(view: DataView, pool: number, index: number): string {
  if (index >= view.getUint32(pool + 8, true)) return '';
  const isUtf8 = (view.getUint32(pool + 16, true) & 0x100) !== 0;
  const texts = pool + view.getUint32(pool + 20, true);
  let at = texts + view.getUint32(pool + 28 + index * 4, true);
  // Both lengths of a short text take one unit each; ids and names are short and plain.
  const length = isUtf8 ? view.getUint8(at + 1) : view.getUint16(at, true);
  at += 2;
  const units = Array.from({ length }, (_, i) => (isUtf8 ? view.getUint8(at + i) : view.getUint16(at + 2 * i, true)));
  return String.fromCharCode(...units);
}

const poolChunk = 0x0001;
const elementChunk = 0x0102;

/** The application id that an Android package would be installed under. */
export function packageId(read: ReadPart, size: number): string {
  const view = viewOf(readManifest(read, size));
  let pool = 0;
  for (let at = 8; at + 8 <= view.byteLength; at += Math.max(view.getUint32(at + 4, true), 8)) {
    const kind = view.getUint16(at, true);
    if (kind === poolChunk) pool = at;
    if (kind !== elementChunk) continue;
    // The first element is the manifest itself; its attributes are 20 bytes each.
    const attributes = at + 16 + view.getUint16(at + 24, true);
    for (let i = 0; i < view.getUint16(at + 28, true); i++) {
      const attribute = attributes + i * view.getUint16(at + 26, true);
      if (textAt(view, pool, view.getUint32(attribute + 4, true)) === 'package') {
        return textAt(view, pool, view.getUint32(attribute + 8, true));
      }
    }
    break;
  }
  throw damaged();
}

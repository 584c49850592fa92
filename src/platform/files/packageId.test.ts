/** @jest-environment node */
import { deflateRawSync } from 'node:zlib';
import { packageId } from './packageId';

/**
 * Typed arrays use the machine's byte order, so these helpers need a little-endian one:
 * `packageId` reads its numbers that way.
 */
const u16 = (...values: number[]) => Buffer.from(new Uint16Array(values).buffer);
const u32 = (...values: number[]) => Buffer.from(new Uint32Array(values).buffer);
/**
 * Eight bytes come first: the kind, the length of the header including these eight, and the length
 * of the whole chunk, by which a reader steps to the next.
 */
const chunk = (kind: number, head: Buffer, rest: Buffer) =>
  Buffer.concat([u16(kind, 8 + head.length), u32(8 + head.length + rest.length), head, rest]);

/** A manifest element with a version and a package attribute, as Android's own tools pack it. */
function manifest(id: string, isUtf8: boolean) {
  // Later numbers refer to this order: 0 is `versionName`, 1 `package`, 2 `manifest`, 3 the
  // version and 4 the id. UTF-8 texts start with two lengths of one byte, the others with one of
  // two bytes.
  const texts = ['versionName', 'package', 'manifest', '1.0', id].map((text) =>
    isUtf8
      ? Buffer.concat([Buffer.from([text.length, text.length]), Buffer.from(`${text}\0`)])
      : Buffer.concat([u16(text.length), Buffer.from(`${text}\0`, 'utf16le')]),
  );
  // Where each text starts, counted from the first: in UTF-8 0, 14, 24, 35 and so on, as
  // `versionName` takes 2 + 11 + 1 bytes.
  const offsets = texts.map((_, i) => texts.slice(0, i).reduce((sum, text) => sum + text.length, 0));
  // The pool's header takes 28 bytes and the five offsets 20, so the texts start at 48.
  const start = 28 + 4 * texts.length;
  const pool = chunk(1, u32(texts.length, 0, isUtf8 ? 0x100 : 0, start, 0), Buffer.concat([u32(...offsets), ...texts]));
  const none = 0xffffffff;
  const attribute = (name: number, value: number) => Buffer.concat([u32(none, name, value), u16(8, 0x300), u32(value)]);
  // Two attributes of 20 bytes, starting 20 bytes into the element. `package` comes second, so the
  // reader has to step past another one.
  const element = Buffer.concat([u32(none, 2), u16(20, 20, 2, 0, 0, 0), attribute(0, 3), attribute(1, 4)]);
  return chunk(3, Buffer.alloc(0), Buffer.concat([pool, chunk(0x102, u32(1, none), element)]));
}

function zip(entries: [name: string, data: Buffer][]) {
  const locals: Buffer[] = [];
  const index: Buffer[] = [];
  for (const [name, data] of entries) {
    const packed = deflateRawSync(data);
    const offset = locals.reduce((sum, part) => sum + part.length, 0);
    // Both records of an entry share these 26 bytes. The checksum is left 0, as `readManifest`
    // doesn't compare it.
    const common = Buffer.concat([u16(20, 0, 8, 0, 0), u32(0, packed.length, data.length), u16(name.length, 0)]);
    locals.push(u32(0x04034b50), common, Buffer.from(name), packed);
    index.push(u32(0x02014b50), u16(20), common, u16(0, 0, 0), u32(0, offset), Buffer.from(name));
  }
  const body = Buffer.concat(locals);
  const list = Buffer.concat(index);
  const end = Buffer.concat([
    u32(0x06054b50),
    u16(0, 0, entries.length, entries.length),
    u32(list.length, body.length),
    u16(0),
  ]);
  return Buffer.concat([body, list, end]);
}

const idOf = (file: Buffer) =>
  packageId((offset, length) => new Uint8Array(file.subarray(offset, offset + length)), file.length);

test.each([true, false])('finds the application id of a package (UTF-8: %s)', (isUtf8) => {
  const file = zip([
    ['classes.dex', Buffer.alloc(100_000, 7)],
    ['AndroidManifest.xml', manifest('com.mrkwt.app.xq', isUtf8)],
  ]);
  expect(idOf(file)).toBe('com.mrkwt.app.xq');
});

test('refuses what is no package and what holds two manifests', () => {
  const one: [string, Buffer] = ['AndroidManifest.xml', manifest('com.mrkwt.app.xq', true)];
  const other: [string, Buffer] = ['AndroidManifest.xml', manifest('com.other', true)];
  // These 16 bytes are fewer than the 22 of a ZIP file's end record, so the search for it never
  // starts.
  expect(() => idOf(Buffer.from('<html>404</html>'))).toThrow();
  expect(() => idOf(zip([['readme', Buffer.alloc(9)]]))).toThrow();
  expect(() => idOf(zip([one, other]))).toThrow();
});

/** @jest-environment node */
import { resolveObjectURL } from 'node:buffer';
import { delay } from '@/domain/time/time';
import { getStrokesPath, writeStream } from '@/platform/logs/logs';
import { files } from './files';
import { keepBlob } from './files.web';

const folder = files.folders.documents;
const bytes = new Uint8Array([0, 255, 128, 10]);

test('keeps texts and bytes, and rejects what is missing', async () => {
  // The name mixes Chinese, a space, `#` and `%`, which an address must encode, so a slip between
  // path and address would miss the file.
  const path = `${folder}/a/文件 #1%.txt`;
  await files.write(path, '你好');
  await files.append(path, '，世界');
  expect(await files.readText(`file://${encodeURI(path)}`)).toBe('你好，世界');
  // Five characters of three UTF-8 bytes each, 6 from the write and 9 from the append: the size
  // counts bytes, not characters.
  expect(await files.size(path)).toBe(15);
  // This replaces a file of two parts; a part left behind would show up as extra bytes below.
  await files.write(path, bytes);
  expect(await files.readBytes(path)).toEqual(bytes);
  expect(await files.readBase64(path)).toBe('AP+ACg==');
  await expect(files.readText(`${folder}/missing`)).rejects.toThrow();
  await expect(files.size(`${folder}/missing`)).rejects.toThrow();
  await expect(files.delete(`${folder}/missing`)).rejects.toThrow();
});

test('keeps the bytes of a file where the database takes no files', async () => {
  const put = IDBObjectStore.prototype.put;
  // A plain function, not an arrow, since the real `put` needs the object store as `this`.
  // Refusing only blobs lets the entry's row through and drives `keepBlob` to its second try, with
  // bytes.
  const putting = jest.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(function (
    this: IDBObjectStore,
    ...row
  ) {
    if (row[0] instanceof Blob) throw new DOMException('', 'DataCloneError');
    return put.apply(this, row);
  });
  await keepBlob(`${folder}/photo.txt`, new Blob(['here']));
  putting.mockRestore();
  expect(await files.readText(`${folder}/photo.txt`)).toBe('here');
});

test('copies, moves, lists and deletes folders of files', async () => {
  await files.write(`${folder}/b/one.txt`, 'one');
  await files.append(`${folder}/b/one.txt`, '!');
  await files.copy(`${folder}/b/one.txt`, `${folder}/b/inner/two.txt`);
  await files.move(`${folder}/b/one.txt`, `${folder}/b/inner/two.txt`);
  await files.write(`${folder}/bb.txt`, 'a neighbour whose name begins alike');
  expect(await files.list(`${folder}/b`)).toEqual(['inner']);
  expect(await files.readText(`${folder}/b/inner/two.txt`)).toBe('one!');
  // Only `inner/two.txt` is left below the folder: 3 bytes of `one` and 1 of `!`.
  expect(await files.size(`${folder}/b`)).toBe(4);
  await files.delete(`${folder}/b`);
  expect(await files.exists(`${folder}/b`)).toBe(false);
  expect(await files.exists(`${folder}/bb.txt`)).toBe(true);
});

test('a file has one address until it changes, and never that of what it held before', async () => {
  const path = `${folder}/picture.txt`;
  await files.write(path, 'old');
  // Both calls start before either has read the file, so the later one to finish must take over
  // the address of the first.
  const [one, other] = await Promise.all([files.address(path), files.address(path)]);
  expect(one).toBe(other);
  // Addresses are asked for while the write is under way, one at once and one a timer turn later.
  // `resolveObjectURL` finds nothing for a revoked address, so a stale one fails below too.
  await Promise.all([files.write(path, 'new'), files.address(path), delay(0).then(() => files.address(path))]);
  expect(await resolveObjectURL(await files.address(path))?.text()).toBe('new');
});

test('a log writes once a second, in order, and keeps only its newer part when it grows too long', async () => {
  const texts = Array.from({ length: 50 }, (_, i) => `${i}\n`);
  const paths = await Promise.all(texts.map((value) => writeStream({ key: 'order', value })));
  expect(await files.readText(paths[0]!)).toBe(texts.join(''));

  const appending = jest.spyOn(files, 'append');
  const writing = texts.map(async (value) => {
    // `Number` ignores the line break, so `7\n` waits 70 ms and the last text 490 ms: fifty calls
    // within about half a second share fewer than five appends.
    await delay(Number(value) * 10);
    await writeStream({ key: 'live', value });
  });
  await Promise.all(writing);
  expect(appending.mock.calls.length).toBeLessThan(5);
  expect(await files.readText(getStrokesPath('live'))).toBe(texts.join(''));

  await writeStream({ key: 'long', value: 'old'.repeat(600_000) });
  // Kept whole, 1,800,000 and 300,006 characters would make 2,100,006, far above the bound below.
  await writeStream({ key: 'long', value: `${'x'.repeat(300_000)}newest` });
  const kept = await files.readText(getStrokesPath('long'));
  expect(kept.length).toBeLessThan(1_100_000);
  expect(kept.endsWith('newest')).toBe(true);
});

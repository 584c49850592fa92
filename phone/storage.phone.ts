import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { asyncStore } from '@/platform/storage/asyncStore';
import { phone } from './system/phone';
import { jpeg } from './system/pictures';

test('what is written and then removed is gone, and of two texts the later stays', async () => {
  const names = Array.from({ length: 30 }, (_, place) => `reply ${place}`);
  await Promise.all(names.flatMap((name) => [asyncStore.set(name, 'private'), asyncStore.remove(name)]));
  expect(await asyncStore.keys()).toEqual([]);
  await Promise.all(names.flatMap((name) => [asyncStore.set(name, 'earlier'), asyncStore.set(name, 'later')]));
  expect(await Promise.all(names.map(asyncStore.get))).toEqual(names.map(() => 'later'));
});

test('the album gets a photo of the school as the JPEG that it is', async () => {
  const { saveToAlbum } = jest.requireActual<typeof import('@/platform/media/album')>('@/platform/media/album');
  const fetched = join(phone.root, 'cache', '照片 1.png');
  writeFileSync(fetched, jpeg);
  await saveToAlbum(`file://${fetched}`);
  expect(phone.handedOver('album')).toEqual([[expect.stringMatching(/\.jpg$/)]]);
  expect(readdirSync(join(phone.root, 'cache'))).toEqual(['照片 1.png']);
});

if (!phone.isIos)
  test.each([28, 34])('on Android %i a download stands under its own name, the latest one alone', async (apiLevel) => {
    phone.apiLevel = apiLevel;
    jest.resetModules();
    const { saveToDownloads } = jest.requireActual<typeof import('@/platform/files/sharedStorage')>(
      '@/platform/files/sharedStorage',
    );
    const name = '35班 作业.zip';
    for (const text of ['earlier', 'later']) {
      writeFileSync(join(phone.root, 'cache', name), text);
      await saveToDownloads(join(phone.root, 'cache', name));
    }
    const downloads = join(phone.root, 'Download');
    expect(readdirSync(downloads).map((each) => [each, readFileSync(join(downloads, each), 'utf8')])).toEqual([
      [name, 'later'],
    ]);
  });

/*
 * Holds a store of the former shape open while two takeovers run beside it, then closes it so that
 * both can finish.
 */
import { openDB } from 'idb';
import { build } from '@/config/build';
import { delay } from '@/domain/time/time';
import { takeOverFormerStores } from './formerStores';
import { waitingFor, writingOn } from './pointStore';
import { endOf } from './strokeRecord';
import { fromSchool, writingOf } from './testWriting';

test('two windows take over what the school lacks, and leave nothing of the former store once its window has closed', async () => {
  const name = `points${build.dataSpace}`;
  const olderWindow = await openDB(name, 3, {
    upgrade: (fresh) =>
      void fresh.createObjectStore('strokes', { keyPath: ['mac', 'num'] }).createIndex('waiting', 'waiting'),
  });
  // Of points 1 to 5 two are sent, so 3 to 5 must arrive, with 6 as the end just past them. The
  // other stroke waits for nobody and is left behind.
  for (const record of [writingOf(1, 5, { sent: 2 }), fromSchool(20, 4)]) await olderWindow.put('strokes', record);
  const first = takeOverFormerStores();
  await delay(100);
  const second = takeOverFormerStores();
  await delay(100);
  olderWindow.close();
  await Promise.all([first, second]);
  const [stroke, ...others] = await waitingFor('parent');
  expect([stroke!.num, endOf(stroke!), others]).toEqual([3, 6, []]);
  // Both takeovers may hand over the same points; they must be stored once.
  expect(await writingOn(stroke!)).toHaveLength(1);
  expect((await indexedDB.databases()).map((disk) => disk.name)).not.toContain(name);
});

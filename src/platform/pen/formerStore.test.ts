/*
 * Builds a database of version 2 by hand, with one pen's numbers in it, and checks that the point
 * store reads them back unchanged.
 */
import { openDB } from 'idb';
import { build } from '@/config/build';

test('the known numbers that an earlier version stored stay known', async () => {
  const former = await openDB(`points${build.dataSpace}`, 2, {
    upgrade(fresh) {
      fresh.createObjectStore('tallies');
      const strokes = fresh.createObjectStore('strokes', { keyPath: ['mac', 'num'] });
      strokes.createIndex('page', ['owner', 'pi', 'pt']);
      strokes.createIndex('waiting', 'waiting');
      strokes.createIndex('time', 'time');
      fresh.createObjectStore('numbers');
      fresh.createObjectStore('leases');
    },
  });
  await former.put('numbers', [1, 50, 60, 90], 'pen');
  // A connection left open could block an upgrade to a higher version.
  former.close();
  // Loaded only now, so that the module can't open the database before the former one exists.
  const { numbersOfPen } = jest.requireActual<typeof import('./store/pointStore')>('./store/pointStore');
  expect(await numbersOfPen('pen')).toEqual([1, 50, 60, 90]);
});

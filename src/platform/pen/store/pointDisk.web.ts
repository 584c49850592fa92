import { openDB, type DBSchema, type IDBPTransaction } from 'idb';
import { build } from '@/config/build';
import type { NumberSet } from '@/domain/pens/numberSet';
import type { Lease, PointDisk, PointRows, Tally } from './pointRows';
import { countOf, type StrokeRecord } from './strokeRecord';

interface Points extends DBSchema {
  strokes: {
    key: [mac: string, num: number];
    value: StrokeRecord;
    indexes: { page: [owner: string, pi: number, pt: number]; waiting: string; time: number };
  };
  numbers: { key: string; value: NumberSet };
  leases: { key: string; value: Lease };
  tallies: { key: string; value: Tally };
}
type Stores = ('strokes' | 'numbers' | 'leases' | 'tallies')[];
const stores: Stores = ['strokes', 'numbers', 'leases', 'tallies'];

const opened = openDB<Points>(`points${build.dataSpace}`, 2, {
  upgrade(fresh, version) {
    fresh.createObjectStore('tallies');
    if (version > 0) return;
    const strokes = fresh.createObjectStore('strokes', { keyPath: ['mac', 'num'] });
    strokes.createIndex('page', ['owner', 'pi', 'pt']);
    strokes.createIndex('waiting', 'waiting');
    strokes.createIndex('time', 'time');
    fresh.createObjectStore('numbers');
    fresh.createObjectStore('leases');
  },
});

function rowsOf(disk: IDBPTransaction<Points, Stores, 'readwrite'>): PointRows {
  const strokes = disk.objectStore('strokes');
  const numbers = disk.objectStore('numbers');
  const leases = disk.objectStore('leases');
  const tallies = disk.objectStore('tallies');
  return {
    ofPage: ({ owner, pi, pt }) => strokes.index('page').getAll([owner, pi, pt]),
    async pagesOf(owner) {
      const pages = [];
      const all = IDBKeyRange.bound([owner], [owner, []]);
      let cursor = await strokes.index('page').openKeyCursor(all, 'nextunique');
      for (; cursor; cursor = await cursor.continue()) {
        const [, pi, pt] = cursor.key;
        pages.push({ owner, pi, pt });
      }
      return pages;
    },
    waitingFor: (account) => strokes.index('waiting').getAll(account),
    upTo: (places) =>
      Promise.all(
        places.map(async ({ mac, num }) => {
          const cursor = await strokes.openCursor(IDBKeyRange.bound([mac], [mac, num]), 'prev');
          return cursor?.value;
        }),
      ),
    async countPoints() {
      let count = 0;
      for (let cursor = await strokes.openCursor(); cursor; cursor = await cursor.continue())
        count += countOf(cursor.value);
      return count;
    },
    async dropSentBefore(time) {
      let cursor = await strokes.index('time').openCursor(IDBKeyRange.upperBound(time, true));
      for (; cursor; cursor = await cursor.continue()) if (!cursor.value.waiting) await cursor.delete();
    },
    put: (records) => Promise.all(records.map((record) => strokes.put(record))),
    remove: (records) => Promise.all(records.map(({ mac, num }) => strokes.delete([mac, num]))),
    removeAll: () => strokes.clear(),
    tally: async (account) => (await tallies.get(account)) ?? {},
    putTally: (account, tally) => tallies.put(tally, account),
    numbers: (macs) => Promise.all(macs.map(async (mac) => (await numbers.get(mac)) ?? [])),
    putNumbers: (ofPens) => Promise.all([...ofPens].map(([mac, set]) => numbers.put(set, mac))),
    lease: () => leases.get('sender'),
    putLease: (lease) => (lease ? leases.put(lease, 'sender') : leases.delete('sender')),
  };
}

async function run<T>(mode: 'readonly' | 'readwrite', steps: (rows: PointRows) => Promise<T>): Promise<T> {
  const disk = (await opened).transaction(stores, mode) as IDBPTransaction<Points, Stores, 'readwrite'>;
  const stepped = steps(rowsOf(disk)).catch((failure: unknown) => {
    disk.abort();
    throw failure;
  });
  const [result] = await Promise.all([stepped, disk.done]);
  return result;
}

export const pointDisk: PointDisk = {
  change: (steps) => run('readwrite', steps),
  read: (steps) => run('readonly', steps),
};

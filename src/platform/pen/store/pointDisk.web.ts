/*
 * Keeps strokes, known numbers and tallies in IndexedDB. One connection is opened when the module
 * loads; each change or read waits for it and gets a transaction over all three stores. The steps
 * work through rows bound to that transaction, which closes by itself once no request is pending,
 * so they may await nothing else. Their result is handed out only after the commit.
 */
import { openDB, type DBSchema, type IDBPTransaction } from 'idb';
import { rowsToChange, type PointDisk, type PointRows, type Tally } from './pointRows';
import { storeName } from './storeName';
import { countOf, type StrokeRecord } from './strokeRecord';

interface Points extends DBSchema {
  strokes: {
    key: [mac: string, num: number];
    value: StrokeRecord;
    indexes: { page: [owner: string, pi: number, pt: number]; waiting: string; time: number };
  };
  /** Each row of known numbers without gaps. */
  known: { key: [mac: string, end: number]; value: readonly [from: number, end: number] };
  tallies: { key: string; value: Tally };
}
type Stores = ('strokes' | 'known' | 'tallies')[];
const stores: Stores = ['strokes', 'known', 'tallies'];

/** Strokes that leave the store together: what a page asks of it meanwhile waits that long. */
const lot = 500;

const opened = openDB<Points>(storeName, 1, {
  upgrade(fresh) {
    const strokes = fresh.createObjectStore('strokes', { keyPath: ['mac', 'num'] });
    strokes.createIndex('page', ['owner', 'pi', 'pt']);
    // Records without `waiting` are left out of this index, so asking it without an account gives
    // just those that still wait.
    strokes.createIndex('waiting', 'waiting');
    strokes.createIndex('time', 'time');
    fresh.createObjectStore('known');
    fresh.createObjectStore('tallies');
  },
});

function rowsOf(disk: IDBPTransaction<Points, Stores, 'readwrite'>): PointRows {
  const strokes = disk.objectStore('strokes');
  const known = disk.objectStore('known');
  const tallies = disk.objectStore('tallies');
  return {
    ofPage: ({ owner, pi, pt }) => strokes.index('page').getAll([owner, pi, pt]),
    async pagesOf(owner) {
      const pages = [];
      // As keys, arrays sort after numbers, so `[owner, []]` lies above all pages of this writer.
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
          // Going backwards, the first hit is the nearest record; the lower bound keeps other pens
          // out. With records at 10 and 50, place 49 gives the one at 10.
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
    async dropSent(after, before) {
      const oldest = await strokes.index('time').getAll(IDBKeyRange.bound(after, before, true, true), lot);
      const sent = oldest.filter(({ waiting }) => !waiting);
      await Promise.all(sent.map(({ mac, num }) => strokes.delete([mac, num])));
      // The last stroke looked at counts even if it waits, so the next call gets past a lot from
      // which nothing could go.
      return oldest.at(-1)?.time;
    },
    put: (records) => Promise.all(records.map((record) => strokes.put(record))),
    remove: (records) => Promise.all(records.map(({ mac, num }) => strokes.delete([mac, num]))),
    removeAll: () => strokes.clear(),
    tally: async (account) => (await tallies.get(account)) ?? {},
    putTally: (account, tally) => tallies.put(tally, account),
    numbers: (spans) =>
      Promise.all(
        spans.map(async ({ mac, from, end }) => {
          const rows = await known.getAll(IDBKeyRange.bound([mac, from], [mac, Infinity]));
          // The range gives rows that end at `from` or later; this drops those that begin past the
          // span. A row that only adjoins counts as touched: 2990 to 2995 is found for a span from
          // 2995.
          return rows.filter(([start]) => start <= end).flat();
        }),
      ),
    changeNumbers: (changes) =>
      Promise.all(
        changes.flatMap((change) => {
          const { gone, fresh } = rowsToChange(change);
          // Deletes come before puts, since a new row may have the end of an old one: when 10 to
          // 15 becomes 5 to 15, a later delete would take the new row.
          return [
            ...gone.map((end) => known.delete([change.mac, end])),
            ...fresh.map((row) => known.put(row, [change.mac, row[1]])),
          ];
        }),
      ),
  };
}

async function run<T>(mode: 'readonly' | 'readwrite', steps: (rows: PointRows) => Promise<T>): Promise<T> {
  const disk = (await opened).transaction(stores, mode) as IDBPTransaction<Points, Stores, 'readwrite'>;
  const stepped = steps(rowsOf(disk)).catch((failure: unknown) => {
    // Without the abort, what was written before the failure would still be committed.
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

import { openDatabaseAsync, type SQLiteDatabase } from 'expo-sqlite';
import type { NumberSet } from '@/domain/works/numberSet';
import type { Lease, PointDisk, PointRows, Tally } from './pointRows';
import type { PageOfWriter, StrokeRecord } from './strokeRecord';

const opened = openDatabaseAsync('points.db').then(async (disk) => {
  await disk.execAsync(`
    PRAGMA journal_mode = WAL;
    CREATE TABLE IF NOT EXISTS strokes (
      mac TEXT, num INTEGER, owner TEXT, pi INTEGER, pt INTEGER, waiting TEXT, time INTEGER,
      fields TEXT, points BLOB,
      PRIMARY KEY (mac, num)
    );
    CREATE INDEX IF NOT EXISTS page ON strokes (owner, pi, pt);
    CREATE INDEX IF NOT EXISTS waiting ON strokes (waiting);
    CREATE INDEX IF NOT EXISTS time ON strokes (time);
    CREATE TABLE IF NOT EXISTS notes (name TEXT PRIMARY KEY, value TEXT);
  `);
  return disk;
});

interface Row {
  fields: string;
  points: Uint8Array;
}

function recordOf({ fields, points }: Row): StrokeRecord {
  const { buffer } = new Uint8Array(points);
  return { ...(JSON.parse(fields) as Omit<StrokeRecord, 'points'>), points: new Uint16Array(buffer) };
}

function rowsOf(disk: SQLiteDatabase): PointRows {
  const strokes = async (where: string, ...given: (string | number)[]) =>
    (await disk.getAllAsync<Row>(`SELECT fields, points FROM strokes WHERE ${where}`, given)).map(recordOf);
  const note = async <T>(name: string): Promise<T | undefined> => {
    const row = await disk.getFirstAsync<{ value: string }>('SELECT value FROM notes WHERE name = ?', [name]);
    return row ? (JSON.parse(row.value) as T) : undefined;
  };
  const putNote = (name: string, value: unknown) =>
    disk.runAsync('INSERT OR REPLACE INTO notes VALUES (?, ?)', [name, JSON.stringify(value ?? null)]);
  return {
    ofPage: ({ owner, pi, pt }) => strokes('owner = ? AND pi = ? AND pt = ?', owner, pi, pt),
    pagesOf: (owner) =>
      disk.getAllAsync<PageOfWriter>('SELECT DISTINCT owner, pi, pt FROM strokes WHERE owner = ?', [owner]),
    waitingFor: (account) => (account === undefined ? strokes('waiting IS NOT NULL') : strokes('waiting = ?', account)),
    upTo: async (mac, num) => (await strokes('mac = ? AND num <= ? ORDER BY num DESC LIMIT 1', mac, num))[0],
    async countPoints() {
      const row = await disk.getFirstAsync<{ bytes: number | null }>(
        'SELECT SUM(LENGTH(points)) AS bytes FROM strokes',
      );
      return (row?.bytes ?? 0) / (2 * Uint16Array.BYTES_PER_ELEMENT);
    },
    dropSentBefore: (time) => disk.runAsync('DELETE FROM strokes WHERE time < ? AND waiting IS NULL', [time]),
    put({ points, ...fields }) {
      const { mac, num, owner, pi, pt, waiting = null, time } = fields;
      const bytes = new Uint8Array(points.buffer, points.byteOffset, points.byteLength);
      const row = [mac, num, owner, pi, pt, waiting, time, JSON.stringify(fields), bytes];
      return disk.runAsync('INSERT OR REPLACE INTO strokes VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?)', row);
    },
    remove: ({ mac, num }) => disk.runAsync('DELETE FROM strokes WHERE mac = ? AND num = ?', [mac, num]),
    removeAll: () => disk.runAsync('DELETE FROM strokes'),
    tally: async (account) => (await note<Tally>(`tally ${account}`)) ?? {},
    putTally: (account, tally) => putNote(`tally ${account}`, tally),
    numbers: async (mac) => (await note<NumberSet>(`numbers ${mac}`)) ?? [],
    putNumbers: (mac, numbers) => putNote(`numbers ${mac}`, numbers),
    lease: async () => (await note<Lease | null>('sender')) ?? undefined,
    putLease: (lease) => putNote('sender', lease),
  };
}

/** One after the other: a transaction of SQLite's belongs to the whole connection. */
let last: Promise<unknown> = Promise.resolve();

function change<T>(steps: (rows: PointRows) => Promise<T>): Promise<T> {
  const next = last.then(async () => {
    const disk = await opened;
    let result: T | undefined;
    await disk.withTransactionAsync(async () => {
      result = await steps(rowsOf(disk));
    });
    return result as T;
  });
  last = next.catch(() => undefined);
  return next;
}

export const pointDisk: PointDisk = { change, read: change };

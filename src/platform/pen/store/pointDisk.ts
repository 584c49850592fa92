import { deleteDatabaseAsync, openDatabaseAsync, type SQLiteBindValue, type SQLiteDatabase } from 'expo-sqlite';
import type { NumberSet } from '@/domain/works/numberSet';
import type { Lease, PointDisk, PointRows, Tally } from './pointRows';
import type { PageOfWriter, StrokeRecord } from './strokeRecord';

const name = 'points.db';
const tables = `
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
`;

async function open(): Promise<SQLiteDatabase> {
  const disk = await openDatabaseAsync(name);
  try {
    await disk.execAsync(tables);
    return disk;
  } catch (failure) {
    // An open file can't be deleted.
    await disk.closeAsync().catch(() => undefined);
    throw failure;
  }
}

/** SQLite's own words for a file that it will never read again. */
const isDamaged = (failure: unknown) => /file is not a database|disk image is malformed/.test(String(failure));

async function openOrReplace(): Promise<SQLiteDatabase> {
  try {
    return await open();
  } catch (failure) {
    if (!isDamaged(failure)) throw failure;
    await deleteDatabaseAsync(name);
    return open();
  }
}

let opened: Promise<SQLiteDatabase> | undefined;

/** Any other failure, as on a full phone, may have gone by the next use. */
function theDisk(): Promise<SQLiteDatabase> {
  opened ??= openOrReplace().catch((failure: unknown) => {
    opened = undefined;
    throw failure;
  });
  return opened;
}

interface Row {
  fields: string;
  points: Uint8Array;
}

function recordOf({ fields, points }: Row): StrokeRecord {
  const { buffer } = new Uint8Array(points);
  return { ...(JSON.parse(fields) as Omit<StrokeRecord, 'points'>), points: new Uint16Array(buffer) };
}

/** Of one statement: each costs several calls into the system, and an essay has thousands of strokes. */
const mostRows = 500;

async function inBatches(
  records: readonly StrokeRecord[],
  write: (batch: readonly StrokeRecord[]) => Promise<unknown>,
) {
  for (let start = 0; start < records.length; start += mostRows) await write(records.slice(start, start + mostRows));
}

/** Places for that many rows of values. */
const places = (rows: readonly SQLiteBindValue[][]) => rows.map((row) => `(${row.map(() => '?').join()})`).join();

function rowOf({ points, ...fields }: StrokeRecord): SQLiteBindValue[] {
  const { mac, num, owner, pi, pt, waiting = null, time } = fields;
  const bytes = new Uint8Array(points.buffer, points.byteOffset, points.byteLength);
  return [mac, num, owner, pi, pt, waiting, time, JSON.stringify(fields), bytes];
}

interface Statements {
  read<T>(source: string, given?: SQLiteBindValue[]): Promise<T[]>;
  write(source: string, given?: SQLiteBindValue[]): Promise<unknown>;
}

function rowsOf({ read, write }: Statements): PointRows {
  const strokes = async (where: string, ...given: (string | number)[]) =>
    (await read<Row>(`SELECT fields, points FROM strokes WHERE ${where}`, given)).map(recordOf);
  const note = async <T>(name: string): Promise<T | undefined> => {
    const [row] = await read<{ value: string }>('SELECT value FROM notes WHERE name = ?', [name]);
    return row ? (JSON.parse(row.value) as T) : undefined;
  };
  const putNote = (name: string, value: unknown) =>
    write('INSERT OR REPLACE INTO notes VALUES (?, ?)', [name, JSON.stringify(value ?? null)]);
  return {
    ofPage: ({ owner, pi, pt }) => strokes('owner = ? AND pi = ? AND pt = ?', owner, pi, pt),
    pagesOf: (owner) => read<PageOfWriter>('SELECT DISTINCT owner, pi, pt FROM strokes WHERE owner = ?', [owner]),
    waitingFor: (account) => (account === undefined ? strokes('waiting IS NOT NULL') : strokes('waiting = ?', account)),
    upTo: async (mac, num) => (await strokes('mac = ? AND num <= ? ORDER BY num DESC LIMIT 1', mac, num))[0],
    async countPoints() {
      const [row] = await read<{ bytes: number | null }>('SELECT SUM(LENGTH(points)) AS bytes FROM strokes');
      return (row?.bytes ?? 0) / (2 * Uint16Array.BYTES_PER_ELEMENT);
    },
    dropSentBefore: (time) => write('DELETE FROM strokes WHERE time < ? AND waiting IS NULL', [time]),
    put: (records) =>
      inBatches(records, (batch) => {
        const rows = batch.map(rowOf);
        return write(`INSERT OR REPLACE INTO strokes VALUES ${places(rows)}`, rows.flat());
      }),
    remove: (records) =>
      inBatches(records, (batch) => {
        const rows = batch.map(({ mac, num }) => [mac, num]);
        return write(`DELETE FROM strokes WHERE (mac, num) IN (VALUES ${places(rows)})`, rows.flat());
      }),
    removeAll: () => write('DELETE FROM strokes'),
    tally: async (account) => (await note<Tally>(`tally ${account}`)) ?? {},
    putTally: (account, tally) => putNote(`tally ${account}`, tally),
    numbers: async (mac) => (await note<NumberSet>(`numbers ${mac}`)) ?? [],
    putNumbers: (mac, numbers) => putNote(`numbers ${mac}`, numbers),
    lease: async () => (await note<Lease | null>('sender')) ?? undefined,
    putLease: (lease) => putNote('sender', lease),
  };
}

/**
 * Each statement has a thread of its own, and one that fails may end the transaction. So one follows the other, and none
 * follows one that failed.
 */
async function inTurn<T>(disk: SQLiteDatabase, steps: (rows: PointRows) => Promise<T>): Promise<T> {
  let last: Promise<unknown> = Promise.resolve();
  const then = <R>(statement: () => Promise<R>): Promise<R> => {
    const next = last.then(statement);
    last = next;
    return next;
  };
  const rows = rowsOf({
    read: (source, given = []) => then(() => disk.getAllAsync(source, given)),
    write: (source, given = []) => then(() => disk.runAsync(source, given)),
  });
  return steps(rows).catch((failure: unknown) => then(() => Promise.reject(failure)));
}

/** One after the other: a transaction of SQLite's belongs to the whole connection. */
let last: Promise<unknown> = Promise.resolve();

function change<T>(steps: (rows: PointRows) => Promise<T>): Promise<T> {
  const next = last.then(async () => {
    const disk = await theDisk();
    let result: T | undefined;
    await disk.withTransactionAsync(async () => {
      result = await inTurn(disk, steps);
    });
    return result as T;
  });
  last = next.catch(() => undefined);
  return next;
}

export const pointDisk: PointDisk = { change, read: change };

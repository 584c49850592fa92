/*
 * Keeps strokes, tallies and the numbers of known points in one SQLite file. A caller hands
 * `change` its steps; these wait their turn, get the shared connection and run in one transaction,
 * on rows whose statements follow one another. A stroke's columns serve the searches, while the
 * record itself is rebuilt from `fields` and `points`.
 */
import { deleteDatabaseAsync, openDatabaseAsync, type SQLiteBindValue, type SQLiteDatabase } from 'expo-sqlite';
import { turns } from '@/platform/turns';
import { rowsToChange, type PointDisk, type PointRows, type Tally } from './pointRows';
import type { PageOfWriter, StrokeRecord } from './strokeRecord';

const name = 'points.db';
/**
 * Runs at every opening, so each statement must bear repeating. A changed column list would not
 * reach a file that already has the table. `known` has one row for each run of point numbers,
 * found by its pen and its end.
 */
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
  CREATE TABLE IF NOT EXISTS tallies (account TEXT PRIMARY KEY, tally TEXT);
  CREATE TABLE IF NOT EXISTS known (mac TEXT, stop INTEGER, start INTEGER, PRIMARY KEY (mac, stop)) WITHOUT ROWID;
`;

/** Strokes that leave the store together: what a page asks of it meanwhile waits that long. */
const lot = 500;

async function open(): Promise<SQLiteDatabase> {
  const disk = await openDatabaseAsync(name);
  try {
    // SQLite reads a file only when a statement needs it, so damage may show here and not at the
    // opening.
    await disk.execAsync(tables);
    return disk;
  } catch (failure) {
    // An open file can't be deleted.
    await disk.closeAsync().catch(() => undefined);
    // The first failure goes on, not one from closing, as `openOrReplace` judges by its words.
    throw failure;
  }
}

/** SQLite's own words for a file that it will never read again. */
const isDamaged = (failure: unknown) => /file is not a database|disk image is malformed/.test(String(failure));

async function openOrReplace(): Promise<SQLiteDatabase> {
  try {
    return await open();
  } catch (failure) {
    // Deleting takes along strokes that still wait for upload, so it is kept for files that can't
    // be read anyway.
    if (!isDamaged(failure)) throw failure;
    await deleteDatabaseAsync(name);
    return open();
  }
}

let opened: Promise<SQLiteDatabase> | undefined;

/** Any other failure, as on a full phone, may have gone by the next use. */
function theDisk(): Promise<SQLiteDatabase> {
  // The promise is kept, not the connection, so callers that come during the opening share it.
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
  // Copies the bytes into a buffer of their own, as the `Uint16Array` below spans the whole buffer
  // from its start.
  const { buffer } = new Uint8Array(points);
  return { ...(JSON.parse(fields) as Omit<StrokeRecord, 'points'>), points: new Uint16Array(buffer) };
}

/** Of one statement: each costs several calls into the system, and an essay has thousands of strokes. */
const mostRows = 500;

/** Runs a statement that has `values` in it for all the rows. */
async function inBatches<Answer>(
  rows: readonly SQLiteBindValue[][],
  run: (values: string, given: SQLiteBindValue[]) => Promise<Answer>,
): Promise<Answer[]> {
  // One answer for each batch, in order: 1200 rows make batches of 500, 500 and 200. Without rows
  // no statement runs.
  const answers: Answer[] = [];
  for (let start = 0; start < rows.length; start += mostRows) {
    const batch = rows.slice(start, start + mostRows);
    // Two rows of two values become `(?,?),(?,?)`, and the flattened batch fills the places in
    // that order.
    const places = batch.map((row) => `(${row.map(() => '?').join()})`).join();
    answers.push(await run(`VALUES ${places}`, batch.flat()));
  }
  return answers;
}

function rowOf({ points, ...fields }: StrokeRecord): SQLiteBindValue[] {
  const { mac, num, owner, pi, pt, waiting = null, time } = fields;
  // Only this stroke's part, as its points may be a view into a larger buffer.
  const bytes = new Uint8Array(points.buffer, points.byteOffset, points.byteLength);
  // The order of the columns in `strokes`, since the insert names none. A missing `waiting` is
  // stored as NULL, which the queries for waiting and sent strokes rely on.
  return [mac, num, owner, pi, pt, waiting, time, JSON.stringify(fields), bytes];
}

interface Statements {
  read<T>(source: string, given?: SQLiteBindValue[]): Promise<T[]>;
  write(source: string, given?: SQLiteBindValue[]): Promise<unknown>;
}

function rowsOf({ read, write }: Statements): PointRows {
  const strokes = async (where: string, ...given: (string | number)[]) =>
    (await read<Row>(`SELECT fields, points FROM strokes WHERE ${where}`, given)).map(recordOf);
  return {
    ofPage: ({ owner, pi, pt }) => strokes('owner = ? AND pi = ? AND pt = ?', owner, pi, pt),
    pagesOf: (owner) => read<PageOfWriter>('SELECT DISTINCT owner, pi, pt FROM strokes WHERE owner = ?', [owner]),
    waitingFor: (account) => (account === undefined ? strokes('waiting IS NOT NULL') : strokes('waiting = ?', account)),
    // Gives for each place the pen's last stroke that starts there or before: with strokes at 1
    // and 11, place 20 finds 11 and place 0 finds none.
    async upTo(places) {
      const found = await inBatches(
        places.map(({ mac, num }) => [mac, num]),
        (values, given) =>
          read<Row & { pen: string; place: number }>(
            `WITH asked (pen, place) AS (${values}) SELECT pen, place, fields, points FROM asked JOIN strokes
            ON mac = pen AND num = (SELECT MAX(num) FROM strokes WHERE mac = pen AND num <= place)`,
            given,
          ),
      );
      const records = new Map(found.flat().map((row) => [`${row.pen} ${row.place}`, recordOf(row)]));
      // Brings the answers back into the order asked, with `undefined` where no stroke was found;
      // `keep` matches them by position.
      return places.map(({ mac, num }) => records.get(`${mac} ${num}`));
    },
    async countPoints() {
      const [row] = await read<{ bytes: number | null }>('SELECT SUM(LENGTH(points)) AS bytes FROM strokes');
      // A point takes two 16-bit values, so 400 bytes are 100 points. The sum over an empty table
      // is NULL and counts as 0.
      return (row?.bytes ?? 0) / (2 * Uint16Array.BYTES_PER_ELEMENT);
    },
    async dropSent(after, before) {
      const [oldest] = await read<{ last: number | null }>(
        `SELECT MAX(time) AS last
        FROM (SELECT time FROM strokes WHERE time > ? AND time < ? ORDER BY time LIMIT ${lot})`,
        [after, before],
      );
      // Nothing is left in the range, which ends the loop of `dropOld`.
      if (!oldest?.last) return undefined;
      // Strokes that wait stay, but count towards the lot. The time returned lies past them, so
      // the next call goes on behind them and doesn't find them again.
      await write('DELETE FROM strokes WHERE time > ? AND time <= ? AND waiting IS NULL', [after, oldest.last]);
      return oldest.last;
    },
    // Replaces a stroke with the same pen and first number, as when `keep` puts a lengthened
    // stroke over its shorter beginning.
    put: (records) =>
      inBatches(records.map(rowOf), (values, given) => write(`INSERT OR REPLACE INTO strokes ${values}`, given)),
    remove: (records) =>
      inBatches(
        records.map(({ mac, num }) => [mac, num]),
        (values, given) => write(`DELETE FROM strokes WHERE (mac, num) IN (${values})`, given),
      ),
    removeAll: () => write('DELETE FROM strokes'),
    async tally(account) {
      const [row] = await read<{ tally: string }>('SELECT tally FROM tallies WHERE account = ?', [account]);
      return row ? (JSON.parse(row.tally) as Tally) : {};
    },
    putTally: (account, tally) =>
      write('INSERT OR REPLACE INTO tallies VALUES (?, ?)', [account, JSON.stringify(tally)]),
    // Gives for each span a flat list of starts and stops in rising order. Runs that merely touch
    // the span count too: a run from 1 to 5 is found for a span that begins at 5.
    async numbers(spans) {
      const found = await inBatches(
        spans.map(({ mac, from, end }, place) => [place, mac, from, end]),
        (values, given) =>
          read<{ place: number; start: number; stop: number }>(
            `WITH asked (place, pen, low, high) AS (${values}) SELECT place, start, stop FROM asked JOIN known
            ON mac = pen AND stop >= low AND start <= high ORDER BY place, stop`,
            given,
          ),
      );
      const sets: number[][] = spans.map(() => []);
      for (const { place, start, stop } of found.flat()) sets[place]!.push(start, stop);
      return sets;
    },
    async changeNumbers(changes) {
      const rows = changes.map((change) => ({ mac: change.mac, ...rowsToChange(change) }));
      // Deletes before it inserts: a new run may end where a former one did, and would otherwise
      // be deleted with it.
      await inBatches(
        rows.flatMap(({ mac, gone }) => gone.map((end) => [mac, end])),
        (values, given) => write(`DELETE FROM known WHERE (mac, stop) IN (${values})`, given),
      );
      await inBatches(
        rows.flatMap(({ mac, fresh }) => fresh.map(([from, end]) => [mac, end, from])),
        (values, given) => write(`INSERT OR REPLACE INTO known ${values}`, given),
      );
    },
  };
}

/**
 * Each statement has a thread of its own, and one that fails may end the transaction. So one follows the other, and none
 * follows one that failed.
 */
async function inTurn<T>(disk: SQLiteDatabase, steps: (rows: PointRows) => Promise<T>): Promise<T> {
  let last: Promise<unknown> = Promise.resolve();
  const then = <R>(statement: () => Promise<R>): Promise<R> => {
    // After a failure `last` stays rejected, so later statements are not run and reject with that
    // same failure.
    const next = last.then(statement);
    last = next;
    return next;
  };
  const rows = rowsOf({
    read: (source, given = []) => then(() => disk.getAllAsync(source, given)),
    write: (source, given = []) => then(() => disk.runAsync(source, given)),
  });
  // When the steps fail, this waits for statements already under way, so that the rollback doesn't
  // begin among them.
  return steps(rows).catch((failure: unknown) => then(() => Promise.reject(failure)));
}

/** A transaction of SQLite's belongs to the whole connection. */
const transaction = turns();

const change = <T>(steps: (rows: PointRows) => Promise<T>): Promise<T> =>
  transaction(async () => {
    const disk = await theDisk();
    // `withTransactionAsync` hands back no result, so the steps leave theirs here.
    let result: T | undefined;
    await disk.withTransactionAsync(async () => {
      result = await inTurn(disk, steps);
    });
    return result as T;
  });

/**
 * Reads take their turn as well: on the one connection they would otherwise run inside another
 * caller's transaction and see its unfinished changes.
 */
export const pointDisk: PointDisk = { change, read: change };

import { setImmediate } from 'node:timers';
import initSqlJs, { type Database, type SqlValue, type Statement } from 'sql.js';
import { answer } from './life';

/** SQLite itself, in the place of the native module below expo-sqlite's own JavaScript. */
let sqlite: Awaited<ReturnType<typeof initSqlJs>>;
export const loadSqlite = async () => void (sqlite ??= await initSqlJs());

const folder = '/SQLite';
/** By their paths; they outlive the app. */
const files = new Map<string, Database>();
const open = new Set<string>();

/** With the app its connections are closed, and what was under way is undone. */
export function closeDatabases() {
  open.clear();
  for (const file of files.values()) {
    try {
      file.exec('ROLLBACK');
    } catch {
      // Nothing was under way.
    }
  }
}

const pagesOf = { full: 1, free: 1_000_000 };
let room: keyof typeof pagesOf = 'free';
const limit = (file: Database) => void file.exec(`PRAGMA max_page_count = ${pagesOf[room]}`);

/** Whether the phone has room for more. */
export function setRoom(next: typeof room) {
  room = next;
  for (const file of files.values()) limit(file);
}
export const isFull = () => room === 'full';

/** Other apps have taken less than this by the time that a file is gone. */
const leastGain = 100_000;
export function gainRoom(bytes: number) {
  if (bytes >= leastGain) setRoom('free');
}

/** Also what needs no more room than before, as a deletion, is first written to a journal. */
function needRoom(source: string) {
  if (room === 'full' && /^\s*(INSERT|UPDATE|DELETE|REPLACE)\b/i.test(source))
    throw new Error('database or disk is full');
}

/** The file's content turns to rubbish. */
export function damageDatabase(name: string) {
  files.set(`${folder}/${name}`, new sqlite.Database(Buffer.from('no database '.repeat(100))));
}

async function someTurns() {
  for (let turns = Math.floor(Math.random() * 4); turns >= 0; turns--) await new Promise(setImmediate);
}
export const sqliteCalls = { count: 0 };
/** Each call has a thread of its own, so two that are given at once end in any order. */
function inSomeThread<T>(call: () => T) {
  sqliteCalls.count++;
  return answer(someTurns(), call);
}

type Values = Record<string, SqlValue | boolean | ArrayBuffer>;

class NativeDatabase {
  constructor(private readonly path: string) {}
  get file() {
    return files.get(this.path)!;
  }
  initSync() {
    open.add(this.path);
    if (files.has(this.path)) return;
    files.set(this.path, new sqlite.Database());
    limit(this.file);
  }
  execSync(source: string) {
    this.file.exec(source);
  }
  prepareSync(statement: NativeStatement, source: string) {
    statement.prepared = this.file.prepare(source);
    statement.source = source;
  }
  closeSync() {
    open.delete(this.path);
  }
  isInTransactionSync() {
    return false;
  }
  initAsync = () => inSomeThread(() => this.initSync());
  execAsync = (source: string) => inSomeThread(() => this.execSync(source));
  prepareAsync = (statement: NativeStatement, source: string) =>
    inSomeThread(() => this.prepareSync(statement, source));
  closeAsync = () => inSomeThread(() => this.closeSync());
}

class NativeStatement {
  prepared!: Statement;
  source!: string;

  runSync({ file }: NativeDatabase, values: Values, blobs: Values) {
    needRoom(this.source);
    const given: SqlValue[] = [];
    for (const [place, value] of Object.entries({ ...values, ...blobs }))
      given[Number(place)] = value instanceof ArrayBuffer ? new Uint8Array(value) : (value as SqlValue);
    this.prepared.bind(given);
    const firstRowValues = this.stepSync() ?? [];
    const [last] = file.exec('SELECT last_insert_rowid()');
    return { changes: file.getRowsModified(), lastInsertRowId: last!.values[0]![0] as number, firstRowValues };
  }
  stepSync() {
    return this.prepared.step() ? this.prepared.get() : null;
  }
  getAllSync() {
    const rows = [];
    while (this.prepared.step()) rows.push(this.prepared.get());
    return rows;
  }
  resetSync() {
    this.prepared.reset();
  }
  getColumnNamesSync() {
    return this.prepared.getColumnNames();
  }
  finalizeSync() {
    this.prepared.free();
  }
  runAsync = (database: NativeDatabase, values: Values, blobs: Values) =>
    inSomeThread(() => this.runSync(database, values, blobs));
  stepAsync = () => inSomeThread(() => this.stepSync());
  getAllAsync = () => inSomeThread(() => this.getAllSync());
  resetAsync = () => inSomeThread(() => this.resetSync());
  getColumnNamesAsync = () => inSomeThread(() => this.getColumnNamesSync());
  finalizeAsync = () => inSomeThread(() => this.finalizeSync());
}

function deleteDatabaseSync(path: string) {
  if (open.has(path)) throw new Error(`Unable to delete database '${path}' that is currently open.`);
  if (!files.delete(path)) throw new Error(`Database '${path}' not found`);
}

export const nativeSqlite = {
  NativeDatabase,
  NativeStatement,
  defaultDatabaseDirectory: folder,
  ensureDatabasePathExistsSync: () => undefined,
  ensureDatabasePathExistsAsync: loadSqlite,
  deleteDatabaseSync,
  deleteDatabaseAsync: (path: string) => inSomeThread(() => deleteDatabaseSync(path)),
};

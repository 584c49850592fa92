import { keep } from './keeping';
import { tellAll, written } from './news';
import { merged, samePage, together, type PageOfWriter, type StrokeRecord } from './strokeRecord';

/** Writing waits at most this long for the store. */
const longestWait = 100;

interface Batch {
  records: StrokeRecord[];
  timer: ReturnType<typeof setTimeout>;
  settle: { resolve(): void; reject(failure: unknown): void }[];
}
let batch: Batch | undefined;

/** What a full device has refused: its pages show it all the same, and it is tried again once there is room. */
let refused: StrokeRecord[] = [];
export const refusedOn = (page: PageOfWriter) => refused.filter((record) => samePage(record, page));
export const changeRefused = (change: (records: StrokeRecord[]) => StrokeRecord[]) => void (refused = change(refused));

const byPen = (one: StrokeRecord, other: StrokeRecord) =>
  Number(one.mac > other.mac) - Number(one.mac < other.mac) || one.num - other.num;

const refuse = (records: readonly StrokeRecord[]) =>
  changeRefused((earlier) => merged(together(earlier, records).sort(byPen)));

async function storeAll(records: readonly StrokeRecord[]) {
  const fresh = await keep(records);
  if (fresh.length > 0) tellAll({ written: fresh });
}

async function storeBatch() {
  if (!batch) return;
  const { records, timer, settle } = batch;
  batch = undefined;
  clearTimeout(timer);
  try {
    await storeAll(records);
  } catch (failure) {
    refuse(records);
    written.emit(records);
    return settle.forEach(({ reject }) => reject(failure));
  }
  settle.forEach(({ resolve }) => resolve());
  const earlier = refused;
  refused = [];
  if (earlier.length > 0) await storeAll(earlier).catch(() => refuse(earlier));
}

/** Ends when the records are stored, together with all that came in the same moment. */
export function store(records: readonly StrokeRecord[]): Promise<void> {
  batch ??= { records: [], timer: setTimeout(() => void storeBatch(), longestWait), settle: [] };
  const { records: all, settle } = batch;
  for (const record of records) all.push(record);
  return new Promise((resolve, reject) => settle.push({ resolve, reject }));
}

/** Stores at once what waits. */
export const hurry = storeBatch;

import type { NumberSet } from '@/domain/pens/numberSet';
import { keep } from './keeping';
import { tellAll, written } from './news';
import { unseen, type StrokeRecord } from './strokeRecord';
import { asTaken } from './taken';

/** Writing waits at most this long for the store. */
const longestWait = 100;

interface Batch {
  records: StrokeRecord[];
  timer: ReturnType<typeof setTimeout>;
  settle: { resolve(): void; reject(failure: unknown): void }[];
}
let batch: Batch | undefined;

/** What a full device has refused: it is shown and uploaded all the same, and tried again once there is room. */
let refused: StrokeRecord[] = [];
/** By their pens the points that were refused: they are offered again, also after a clear or a logout. */
const offered = new Map<string, NumberSet>();

export const allRefused = () => refused;
export const changeRefused = (change: (records: StrokeRecord[]) => StrokeRecord[]) => void (refused = change(refused));

async function storeAll(records: readonly StrokeRecord[]) {
  const fresh = await keep(records.map(asTaken));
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
    const fresh = unseen(records, offered);
    refused.push(...fresh);
    written.emit(fresh);
    const isSafe = records.every((record) => !asTaken(record).waiting);
    return settle.forEach(({ resolve, reject }) => (isSafe ? resolve() : reject(failure)));
  }
  settle.forEach(({ resolve }) => resolve());
  if (refused.length === 0) return;
  const earlier = new Set(refused);
  await storeAll(refused).then(
    () => (refused = refused.filter((record) => !earlier.has(record))),
    () => undefined,
  );
}

/** Ends when the records are stored, together with all that came in the same moment, or the school has them. */
export function store(records: readonly StrokeRecord[]): Promise<void> {
  batch ??= { records: [], timer: setTimeout(() => void storeBatch(), longestWait), settle: [] };
  const { records: all, settle } = batch;
  for (const record of records) all.push(record);
  return new Promise((resolve, reject) => settle.push({ resolve, reject }));
}

/** Stores at once what waits. */
export const hurry = storeBatch;

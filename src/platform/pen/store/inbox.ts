import { keep } from './keeping';
import { tellAll } from './news';
import type { StrokeRecord } from './strokeRecord';

/** Writing waits at most this long for the store. */
const longestWait = 100;

interface Batch {
  records: StrokeRecord[];
  timer: ReturnType<typeof setTimeout>;
  settle: { resolve(): void; reject(failure: unknown): void }[];
}
let batch: Batch | undefined;

async function storeBatch() {
  if (!batch) return;
  const { records, timer, settle } = batch;
  batch = undefined;
  clearTimeout(timer);
  try {
    const fresh = await keep(records);
    if (fresh.length > 0) tellAll({ written: fresh });
    settle.forEach(({ resolve }) => resolve());
  } catch (failure) {
    settle.forEach(({ reject }) => reject(failure));
  }
}

/** Ends when the records are stored, together with all that came in the same moment. */
export function store(records: readonly StrokeRecord[]): Promise<void> {
  batch ??= { records: [], timer: setTimeout(() => void storeBatch(), longestWait), settle: [] };
  const { records: all, settle } = batch;
  for (const record of records) all.push(record);
  return new Promise((resolve, reject) => settle.push({ resolve, reject }));
}

/** Stores at once what waits. */
export const hurry = () => void storeBatch();

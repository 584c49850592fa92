import { withNumbers, type NumberSet } from '@/domain/works/numberSet';
import { pointDisk } from './pointDisk';
import type { PointRows } from './pointRows';
import { endOf, joined, merged, unknownParts, type StrokeRecord } from './strokeRecord';
import { addToTally } from './tally';

async function append(rows: PointRows, records: readonly StrokeRecord[]) {
  const latest = new Map<string, StrokeRecord | undefined>();
  for (const record of records) {
    const before = latest.get(record.mac);
    const last = before && endOf(before) === record.num ? before : await rows.upTo(record.mac, record.num - 1);
    const whole = (last && joined(last, record)) ?? record;
    latest.set(record.mac, whole);
    await rows.put(whole);
  }
}

/** Stores what was never seen before, and gives that. */
export function keep(records: readonly StrokeRecord[]): Promise<StrokeRecord[]> {
  return pointDisk.change(async (rows) => {
    const numbers = new Map<string, NumberSet>();
    const fresh: StrokeRecord[] = [];
    for (const record of records) {
      const seen = numbers.get(record.mac) ?? (await rows.numbers(record.mac));
      fresh.push(...unknownParts(record, seen));
      numbers.set(record.mac, withNumbers(seen, record.num, endOf(record)));
    }
    await append(rows, merged(fresh));
    await addToTally(rows, fresh, 1);
    if (fresh.length > 0) for (const [mac, set] of numbers) await rows.putNumbers(mac, set);
    return fresh;
  });
}

import { withNumbers } from '@/domain/works/numberSet';
import { pointDisk } from './pointDisk';
import type { PointRows } from './pointRows';
import { endOf, joined, merged, unknownParts, type StrokeRecord } from './strokeRecord';
import { addToTally } from './tally';

/** Gives what was never seen before of the pen's writing. */
async function keepOfPen(rows: PointRows, mac: string, records: readonly StrokeRecord[]) {
  let numbers = await rows.numbers(mac);
  const fresh: StrokeRecord[] = [];
  for (const record of records) {
    fresh.push(...unknownParts(record, numbers));
    numbers = withNumbers(numbers, record.num, endOf(record));
  }
  if (fresh.length === 0) return fresh;
  const written: StrokeRecord[] = [];
  let last: StrokeRecord | undefined;
  for (const record of merged(fresh)) {
    if (!last || endOf(last) !== record.num) last = await rows.upTo(mac, record.num - 1);
    last = (last && joined(last, record)) ?? record;
    written.push(last);
  }
  await rows.put(written);
  await rows.putNumbers(mac, numbers);
  return fresh;
}

/** Stores what was never seen before, and gives that. A class writes with dozens of pens: none waits for another. */
export function keep(records: readonly StrokeRecord[]): Promise<StrokeRecord[]> {
  const pens = [...new Set(records.map(({ mac }) => mac))];
  return pointDisk.change(async (rows) => {
    const ofPens = pens.map((pen) =>
      keepOfPen(
        rows,
        pen,
        records.filter(({ mac }) => mac === pen),
      ),
    );
    const fresh = (await Promise.all(ofPens)).flat();
    await addToTally(rows, fresh, 1);
    return fresh;
  });
}

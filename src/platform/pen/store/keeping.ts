import { withNumbers, type NumberSet } from '@/domain/pens/numberSet';
import { pointDisk } from './pointDisk';
import { endOf, joined, merged, unknownParts, type StrokeRecord } from './strokeRecord';
import { addToTally } from './tally';

/** Stores what was never seen before, and gives that. A class writes with dozens of pens at once. */
export function keep(records: readonly StrokeRecord[]): Promise<StrokeRecord[]> {
  return pointDisk.change(async (rows) => {
    const pens = [...new Set(records.map(({ mac }) => mac))];
    const known = await rows.numbers(pens);
    const seen = new Map<string, NumberSet>();
    const fresh = pens.flatMap((pen, place) => {
      let numbers = known[place]!;
      const parts: StrokeRecord[] = [];
      for (const record of records.filter(({ mac }) => mac === pen)) {
        parts.push(...unknownParts(record, numbers));
        numbers = withNumbers(numbers, record.num, endOf(record));
      }
      if (parts.length > 0) seen.set(pen, numbers);
      return parts;
    });
    const strokes = merged(fresh);
    // One that follows another of these goes on with none that is stored.
    const starts = strokes.filter(({ mac, num }, place) => {
      const last = strokes[place - 1];
      return last?.mac !== mac || endOf(last) !== num;
    });
    const stored = await rows.upTo(starts.map(({ mac, num }) => ({ mac, num: num - 1 })));
    const wholes = new Map(starts.map((start, place) => [start, stored[place] && joined(stored[place], start)]));
    await rows.put(strokes.map((stroke) => wholes.get(stroke) ?? stroke));
    await rows.putNumbers(seen);
    await addToTally(rows, fresh, 1);
    return fresh;
  });
}

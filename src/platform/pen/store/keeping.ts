import { withNumbers, type NumberSet } from '@/domain/works/numberSet';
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
    const before = await rows.upTo(strokes.map(({ mac, num }) => ({ mac, num: num - 1 })));
    await rows.put(strokes.map((stroke, place) => (before[place] && joined(before[place], stroke)) ?? stroke));
    await rows.putNumbers(seen);
    await addToTally(rows, fresh, 1);
    return fresh;
  });
}

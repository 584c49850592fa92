import { withNumbers } from '@/domain/pens/numberSet';
import { pointDisk } from './pointDisk';
import type { NumbersChange } from './pointRows';
import { endOf, joined, merged, spanOf, unknownParts, type StrokeRecord } from './strokeRecord';
import { addToTally } from './tally';

/** Stores what was never seen before, and gives that. A class writes with dozens of pens at once. */
export function keep(records: readonly StrokeRecord[]): Promise<StrokeRecord[]> {
  return pointDisk.change(async (rows) => {
    const pens = [...new Set(records.map(({ mac }) => mac))];
    const ofPens = pens.map((pen) => records.filter(({ mac }) => mac === pen));
    const stored = await rows.numbers(ofPens.map(spanOf));
    const changes: NumbersChange[] = [];
    const fresh = ofPens.flatMap((ofPen, place) => {
      const former = stored[place]!;
      let known = former;
      const parts: StrokeRecord[] = [];
      for (const record of ofPen) {
        parts.push(...unknownParts(record, known));
        known = withNumbers(known, record.num, endOf(record));
      }
      changes.push({ mac: pens[place]!, former, known });
      return parts;
    });
    const strokes = merged(fresh);
    // One that follows another of these goes on with none that is stored.
    const starts = strokes.filter(({ mac, num }, place) => {
      const last = strokes[place - 1];
      return last?.mac !== mac || endOf(last) !== num;
    });
    const before = await rows.upTo(starts.map(({ mac, num }) => ({ mac, num: num - 1 })));
    const wholes = new Map(starts.map((start, place) => [start, before[place] && joined(before[place], start)]));
    await rows.put(strokes.map((stroke) => wholes.get(stroke) ?? stroke));
    await rows.changeNumbers(changes);
    await addToTally(rows, fresh, 1);
    return fresh;
  });
}

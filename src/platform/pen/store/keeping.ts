import { pointDisk } from './pointDisk';
import { endOf, joined, merged, spanOf, unseen, type StrokeRecord } from './strokeRecord';
import { addToTally } from './tally';

/** Stores what was never seen before, and gives that. A class writes with dozens of pens at once. */
export function keep(records: readonly StrokeRecord[]): Promise<StrokeRecord[]> {
  return pointDisk.change(async (rows) => {
    const pens = [...new Set(records.map(({ mac }) => mac))];
    const ofPens = pens.map((pen) => records.filter(({ mac }) => mac === pen));
    const stored = await rows.numbers(ofPens.map(spanOf));
    const known = new Map(pens.map((mac, place) => [mac, stored[place]!]));
    const fresh = unseen(ofPens.flat(), known);
    const strokes = merged(fresh);
    // One that follows another of these goes on with none that is stored.
    const starts = strokes.filter(({ mac, num }, place) => {
      const last = strokes[place - 1];
      return last?.mac !== mac || endOf(last) !== num;
    });
    const before = await rows.upTo(starts.map(({ mac, num }) => ({ mac, num: num - 1 })));
    const wholes = new Map(starts.map((start, place) => [start, before[place] && joined(before[place], start)]));
    await rows.put(strokes.map((stroke) => wholes.get(stroke) ?? stroke));
    await rows.changeNumbers(pens.map((mac, place) => ({ mac, former: stored[place]!, known: known.get(mac)! })));
    await addToTally(rows, fresh, 1);
    return fresh;
  });
}

import type { PointRows, Tally } from './pointRows';
import { countOf, type StrokeRecord } from './strokeRecord';

/** How many points wait is kept beside them, so that nobody has to read them all to tell. */
export function tallyOf(records: readonly StrokeRecord[], before: Tally = {}, sign = 1): Tally {
  const tally = { ...before };
  for (const record of records)
    tally[record.mac] = Math.max(0, (tally[record.mac] ?? 0) + sign * (countOf(record) - record.sent));
  return tally;
}

/** What the school lacks of these records has begun to wait, or with -1 waits no longer. */
export async function addToTally(rows: PointRows, records: readonly StrokeRecord[], sign: 1 | -1) {
  for (const account of new Set(records.map(({ waiting }) => waiting))) {
    if (!account) continue;
    const ofAccount = records.filter(({ waiting }) => waiting === account);
    await rows.putTally(account, tallyOf(ofAccount, await rows.tally(account), sign));
  }
}

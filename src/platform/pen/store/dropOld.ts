import { atLast } from './atLast';
import { pagesUnused } from './pagesInUse';
import { pointDisk } from './pointDisk';

const day = 24 * 3600_000;
const daysKept = 14;

/**
 * Old writing leaves the device: the school has it, and a page view fetches it again. A teacher's device sees that of
 * whole classes, so it goes in lots, and only while no page waits for the store or would lose ink that it shows.
 */
export async function dropOld(): Promise<void> {
  const before = Date.now() - daysKept * day;
  for (let upTo: number | undefined = 0; upTo !== undefined;) {
    const after: number = upTo;
    await pagesUnused();
    upTo = await atLast(() => pointDisk.change((rows) => rows.dropSent(after, before)));
  }
}

let begunAt = -Infinity;

/** Asked again and again, also on a tablet that nobody ever restarts. */
export function dropOldDaily() {
  if (Math.abs(Date.now() - begunAt) < day) return;
  begunAt = Date.now();
  void dropOld();
}

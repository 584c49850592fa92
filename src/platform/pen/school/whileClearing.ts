import { waitingOn } from '@/platform/pen/store/pointStore';
import type { PageOfWriter } from '@/platform/pen/store/strokeRecord';
import { hold } from './clearing';
import { withLease } from './lease';
import { sendAtOnce } from './sender';

/** For another tab that is sending just now. */
const patience = 10_000;

/**
 * Runs `clear` once the school has all that was written on the pages until now, and keeps what is written from now on
 * here until it has ended. Rejects without running it when the school can't be given the earlier writing.
 */
export async function whileClearing(pages: readonly PageOfWriter[], clear: () => Promise<unknown>): Promise<void> {
  const release = hold(pages);
  try {
    const earlier = await waitingOn(pages);
    // No other tab knows of the hold, so none may send meanwhile.
    if (!(await withLease(() => sendAtOnce(earlier).then(clear), patience))) throw new Error('Another tab is sending');
  } finally {
    release();
  }
}

import { waitingOn } from '@/platform/pen/store/pointStore';
import type { PageOfWriter } from '@/platform/pen/store/strokeRecord';
import { hold } from './clearing';
import { sendAtOnce } from './sender';

/**
 * Runs `clear` once the school has all that was written on the pages until now, and keeps what is written from now on
 * here until it has ended. Rejects without running it when the school can't be given the earlier writing.
 */
export async function whileClearing(pages: readonly PageOfWriter[], clear: () => Promise<unknown>): Promise<void> {
  const release = hold(pages);
  try {
    await sendAtOnce(await waitingOn(pages));
    await clear();
  } finally {
    release();
  }
}

import { delay, timeLeft } from '@/domain/time/time';
import { pointDisk } from '@/platform/pen/store/pointDisk';

/** The right to send, which one of the app's tabs has at a time. It runs out when that tab was closed. */
const leaseTime = 5000;
const askAgainAfter = 200;
const holder = Math.random().toString(36).slice(2);

/** Takes, renews or, with 0, gives back the right; absent where a full device can't note that. */
const lease = (time: number): Promise<boolean | undefined> =>
  pointDisk
    .change(async (rows) => {
      const held = await rows.lease();
      if (held && held.holder !== holder && timeLeft(held.until - leaseTime, leaseTime) > 0) return false;
      await rows.putLease(time ? { holder, until: Date.now() + time } : undefined);
      return true;
    })
    .catch(() => undefined);

let users = 0;

/** Gives false, and leaves `steps` undone, when another tab keeps the right for longer than `patience`. */
export async function withLease(steps: () => Promise<unknown>, patience = 0): Promise<boolean> {
  const deadline = Date.now() + patience;
  users++;
  let renewal: ReturnType<typeof setInterval> | undefined;
  try {
    let isMine = await lease(leaseTime);
    while (isMine === false && Date.now() < deadline) {
      await delay(askAgainAfter);
      isMine = await lease(leaseTime);
    }
    // On a full device each tab sends, as the school takes a point once; a clear waits for the right, and must be alone.
    if (!(isMine ?? patience === 0)) return false;
    renewal = setInterval(() => void lease(leaseTime), leaseTime / 3);
    await steps();
    return true;
  } finally {
    clearInterval(renewal);
    if (--users === 0) await lease(0);
  }
}

import { delay, timeLeft } from '@/domain/time/time';
import { pointDisk } from '@/platform/pen/store/pointDisk';

/** The right to send, which one of the app's tabs has at a time. It runs out when that tab was closed. */
const leaseTime = 5000;
const askAgainAfter = 200;
const holder = Math.random().toString(36).slice(2);

/** Takes, renews or, with 0, gives back the right. */
const lease = (time: number) =>
  pointDisk.change(async (rows) => {
    const held = await rows.lease();
    if (held && held.holder !== holder && timeLeft(held.until - leaseTime, leaseTime) > 0) return false;
    await rows.putLease(time ? { holder, until: Date.now() + time } : undefined);
    return true;
  });

let users = 0;

/** Gives false, and leaves `steps` undone, when another tab keeps the right for longer than `patience`. */
export async function withLease(steps: () => Promise<unknown>, patience = 0): Promise<boolean> {
  const deadline = Date.now() + patience;
  users++;
  let renewal: ReturnType<typeof setInterval> | undefined;
  try {
    while (!(await lease(leaseTime))) {
      if (Date.now() >= deadline) return false;
      await delay(askAgainAfter);
    }
    renewal = setInterval(() => void lease(leaseTime), leaseTime / 3);
    await steps();
    return true;
  } finally {
    clearInterval(renewal);
    if (--users === 0) await lease(0);
  }
}

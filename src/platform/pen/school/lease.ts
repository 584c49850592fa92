import { timeLeft } from '@/domain/time/time';
import { pointDisk } from '@/platform/pen/store/pointDisk';

/** The right to send, which one of the app's tabs has at a time. It runs out when that tab was closed. */
const leaseTime = 5000;
const holder = Math.random().toString(36).slice(2);

/** Takes, renews or, with 0, gives back the right. On a full device each tab sends, as the school takes a point once. */
const lease = (time: number): Promise<boolean> =>
  pointDisk
    .change(async (rows) => {
      const held = await rows.lease();
      if (held && held.holder !== holder && timeLeft(held.until - leaseTime, leaseTime) > 0) return false;
      await rows.putLease(time ? { holder, until: Date.now() + time } : undefined);
      return true;
    })
    .catch(() => true);

/** Leaves `steps` undone while another tab has the right. */
export async function withLease(steps: () => Promise<unknown>): Promise<void> {
  if (!(await lease(leaseTime))) return;
  const renewal = setInterval(() => void lease(leaseTime), leaseTime / 3);
  try {
    await steps();
  } finally {
    clearInterval(renewal);
    await lease(0);
  }
}

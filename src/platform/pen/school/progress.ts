import { tell } from '@/platform/pen/events';
import { connectedMac, penConnected } from '@/platform/pen/link/connection';
import { currentAccount } from '@/platform/pen/login';
import { countWaiting } from '@/platform/pen/store/pointStore';

/** Tells the app how much writing still has to reach the school, from the pen's memory and from this device. */
let inPen = 0;
/** The most that the connected pen had to hand in since it connected. */
let most = 0;
const told = { count: -1, share: -1 };

export const penHolds = (points: number) => void (inPen = points);

/** `all`: also what has been told before; a count that is still under way may be the one to tell it. */
export async function tellProgress(all = false): Promise<void> {
  if (all) told.count = told.share = -1;
  const account = currentAccount();
  // A store that can't be opened, as on a full phone, is asked again at the next check.
  const waiting = account ? await countWaiting(account).catch(() => undefined) : {};
  if (!waiting || account !== currentAccount()) return;
  const mac = connectedMac();
  const count = Object.values(waiting).reduce((sum, points) => sum + points, mac ? inPen : 0);
  if (count !== told.count) {
    told.count = count;
    tell({ eventName: 'syncStatus', syncStatus: count > 0 });
    tell({ eventName: 'unSyncCount', unSyncCount: count });
  }
  if (!mac) return;
  const left = inPen + (waiting[mac] ?? 0);
  most = left && Math.max(most, left);
  const share = most && Math.ceil((left / most) * 100);
  if (share === told.share) return;
  told.share = share;
  tell({ eventName: 'unSynchronizedDataPercentage', unSynchronizedDataPercentage: share });
}

const pause = 100;
let timer: ReturnType<typeof setTimeout> | undefined;

/** Once for all that comes until then. */
export function tellProgressSoon() {
  timer ??= setTimeout(() => {
    timer = undefined;
    void tellProgress();
  }, pause);
}

penConnected.on(({ waiting }) => {
  inPen = waiting;
  most = 0;
  void tellProgress(true);
});

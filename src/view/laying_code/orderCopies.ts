import { codeOf, isRefusal } from '@/api/core/envelope';
import { hasCopies } from '@/api/laying/laidFiles';
import { pendingCopies } from '@/api/laying/pendingCopies';
import { orderPendingCopies } from '@/api/laying/tasks';
import { taskRunningCode } from '@/domain/longTask';
import { delay } from '@/domain/time/time';
import { Toast } from '@/popup/Toast';
import { inOneChoice } from '@/store/session';

/** The server needs a moment after a laying before it can copy its pages. */
const serverRests = 3000;

/** After that a window that was about to order them has been closed. */
const longestWait = 2 * serverRests;

const thisWindow = String(Math.random());
let isOrdering = false;

async function order(laying: string) {
  const { window = thisWindow, since = 0 } = pendingCopies.of(laying)?.orderer ?? {};
  if (window !== thisWindow && Date.now() - since < longestWait) return;
  pendingCopies.change(laying, { orderer: { window: thisWindow, since: Date.now() } });
  await inOneChoice(() => delay(serverRests)).finally(Toast.loading('正在处理'));
  const copies = pendingCopies.of(laying);
  // Of two windows that began at once, the later one goes on.
  if (!copies?.mask || copies.orderer?.window !== thisWindow) return;
  const { mask } = copies;
  if (!copies.isOrdered || !(await hasCopies(mask))) {
    pendingCopies.change(laying, { isOrdered: true });
    await orderPendingCopies.send({ ...copies, mask });
  }
  pendingCopies.drop(laying);
}

/** Orders the copies that follow a laying. They stay pending unless the school has accepted them, or refuses them for good. */
export async function orderCopies(laying: string) {
  if (isOrdering) return;
  isOrdering = true;
  try {
    await order(laying);
  } catch (failure) {
    if (isRefusal(failure) && codeOf(failure) !== String(taskRunningCode)) pendingCopies.drop(laying);
  } finally {
    isOrdering = false;
  }
}

import { RecentlyWorkKey } from '@/api/core/keys';
import {
  queryHandwritingDetailsPath,
  queryMaskDetailsPath,
  queryOwnQbMaskPagesPath,
  queryOwnQuestionRegroupsPath,
} from '@/api/core/paths';
import { pendingCopies } from '@/api/laying/pendingCopies';
import { useExtendQbToClassMaskMutation } from '@/api/laying/tasks';
import type { TaskProgress } from '@/domain/laying/tasks';
import { delay } from '@/domain/time/time';
import { Toast } from '@/popup/Toast';
import { invalidate } from '@/store/queryClient';
import { inSession } from '@/store/session';

/** The server needs a moment after a laying before it can copy its pages. */
const serverRests = 3000;

const changedByLaying = [
  queryHandwritingDetailsPath,
  RecentlyWorkKey,
  queryOwnQuestionRegroupsPath,
  queryMaskDetailsPath,
  queryOwnQbMaskPagesPath,
];

/** Rejects when the login has ended meanwhile. */
export function waitForServer() {
  return inSession(() => delay(serverRests)).finally(Toast.loading('正在处理'));
}

async function settle(taskKey: string, { isDone, mask }: TaskProgress) {
  if (isDone) invalidate(...changedByLaying);
  if (isDone && mask && pendingCopies.of(taskKey, mask)) {
    await waitForServer();
    const copies = pendingCopies.of(taskKey, mask);
    if (copies) useExtendQbToClassMaskMutation.start({ qbId: mask.qbId, isQbOrQbr: mask.isQbOrQbr, ...copies });
  }
  // Only now: an app that is closed during the wait finds them again.
  pendingCopies.drop(taskKey);
}

const claimed = new Map<string, Promise<boolean>>();

/** Does what follows a task's end, once, however many watch it. Answers false when its user has left before that. */
export function settleTask(taskKey: string, progress: TaskProgress): Promise<boolean> {
  const settled =
    claimed.get(taskKey) ??
    settle(taskKey, progress).then(
      () => true,
      () => !claimed.delete(taskKey),
    );
  claimed.set(taskKey, settled);
  return settled;
}

/*
 * Ends a task for the rest of the app: stops following it, refreshes the queries that a laying
 * changes or shows the failure, and passes the mask to the copies waiting on it.
 */
import { RecentlyWorkKey } from '@/api/core/keys';
import {
  queryHandwritingDetailsPath,
  queryMaskDetailsPath,
  queryOwnQbMaskPagesPath,
  queryOwnQuestionRegroupsPath,
} from '@/api/core/paths';
import { hasEnded, unfollowTask } from '@/api/laying/followedTasks';
import { pendingCopies } from '@/api/laying/pendingCopies';
import { QueryOwnMaskprogressKey } from '@/api/laying/tasks';
import type { TaskProgress } from '@/domain/laying/tasks';
import { Toast } from '@/popup/Toast';
import { invalidate, readChanged } from '@/store/queryClient';

const changedByLaying = [
  RecentlyWorkKey,
  queryHandwritingDetailsPath,
  queryMaskDetailsPath,
  queryOwnQbMaskPagesPath,
  queryOwnQuestionRegroupsPath,
];

/** Does what follows a task's end, once, however many watch it. */
export function settleTask(taskKey: string, { isDone, message, mask }: TaskProgress) {
  // MaskTask and useQueryOwnMaskprogress can both report the same end; the later call stops here,
  // so a failure is not shown twice.
  if (hasEnded(taskKey)) return;
  unfollowTask(taskKey);
  if (isDone) readChanged(changedByLaying);
  else if (message) Toast.error(message);
  // They are ordered once the school names no running task.
  if (pendingCopies.settle(taskKey, isDone ? mask : undefined)) invalidate(QueryOwnMaskprogressKey);
}

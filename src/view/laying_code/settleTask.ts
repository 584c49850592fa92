import { RecentlyWorkKey } from '@/api/core/keys';
import {
  queryHandwritingDetailsPath,
  queryMaskDetailsPath,
  queryOwnQbMaskPagesPath,
  queryOwnQuestionRegroupsPath,
} from '@/api/core/paths';
import { pendingCopies } from '@/api/laying/pendingCopies';
import { QueryOwnMaskprogressKey } from '@/api/laying/tasks';
import type { TaskProgress } from '@/domain/laying/tasks';
import { invalidate } from '@/store/queryClient';

const changedByLaying = [
  RecentlyWorkKey,
  queryHandwritingDetailsPath,
  queryMaskDetailsPath,
  queryOwnQbMaskPagesPath,
  queryOwnQuestionRegroupsPath,
];

const settled = new Set<string>();

/** Does what follows a task's end, once, however many watch it. */
export function settleTask(taskKey: string, { isDone, mask }: TaskProgress) {
  if (settled.has(taskKey)) return;
  settled.add(taskKey);
  if (isDone) invalidate(...changedByLaying);
  if (!pendingCopies.of(taskKey)) return;
  pendingCopies.settle(taskKey, isDone ? mask : undefined);
  // They are ordered once the school names no running task.
  invalidate(QueryOwnMaskprogressKey);
}

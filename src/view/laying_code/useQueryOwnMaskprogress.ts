import { useEffect, useEffectEvent } from 'react';
import { codeOf, isRefusal } from '@/api/core/envelope';
import { followTask, unfollowTask, useFollowedTask } from '@/api/laying/followedTasks';
import { pendingCopies } from '@/api/laying/pendingCopies';
import { useTotalMaskProgress } from '@/api/laying/tasks';
import { logoutCodes } from '@/domain/account/logoutCodes';
import { taskKindOf } from '@/domain/laying/tasks';
import { settleTask } from './settleTask';
import { useRunningTask } from './useRunningTask';

const isRefused = (failure: unknown) => isRefusal(failure) && !logoutCodes.has(codeOf(failure));

/** Follows the user's tasks to their ends, whatever screen is open. */
export function useQueryOwnMaskprogress() {
  const { running, isKnown: knowsRunning } = useRunningTask();
  useEffect(() => {
    if (running?.maskProgressKey && taskKindOf(running.maskProgressStepType)) followTask(running);
  }, [running]);

  const maskData = useFollowedTask();
  const key = maskData?.maskProgressKey;
  const progress = useTotalMaskProgress(maskData ?? {});
  const hasEnded = progress.isDone || progress.isFailed;
  const end = useEffectEvent((endedKey: string) => settleTask(endedKey, progress));
  useEffect(() => {
    if (key && hasEnded) end(key);
  }, [key, hasEnded]);

  // While the server may still name the task as running, a refusal is taken for a passing one.
  const isUnknown = isRefused(progress.failure) && knowsRunning && running?.maskProgressKey !== key;
  useEffect(() => {
    if (!key || !isUnknown) return;
    pendingCopies.drop(key);
    unfollowTask(key);
  }, [key, isUnknown]);

  return { maskData, progress };
}

import { useEffect, useEffectEvent, useRef } from 'react';
import { codeOf, isRefusal } from '@/api/core/envelope';
import { followTask, unfollowTask, useFollowedTask } from '@/api/laying/followedTasks';
import { pendingCopies } from '@/api/laying/pendingCopies';
import { useTotalMaskProgress } from '@/api/laying/tasks';
import { logoutCodes } from '@/domain/account/logoutCodes';
import { taskKindOf } from '@/domain/laying/tasks';
import { settleTask } from './settleTask';
import { useRunningTask } from './useRunningTask';

const isRefused = (failure: unknown) => isRefusal(failure) && !logoutCodes.has(codeOf(failure));

/** A task that has just been started may stand at its beginning before the school names it. */
const longestStart = 10_000;

/** Follows the user's tasks to their ends, whatever screen is open. */
export function useQueryOwnMaskprogress() {
  const maskData = useFollowedTask();
  const key = maskData?.maskProgressKey;
  const progress = useTotalMaskProgress(maskData ?? {});
  const hasEnded = progress.isDone || progress.isFailed;
  const end = useEffectEvent((endedKey: string) => settleTask(endedKey, progress));
  useEffect(() => {
    if (key && hasEnded) end(key);
  }, [key, hasEnded]);

  const isDoubted = !!key && progress.isWithoutStep;
  const { running, isKnown, answeredAt } = useRunningTask(isDoubted);
  useEffect(() => {
    if (running?.maskProgressKey && taskKindOf(running.maskProgressStepType)) followTask(running);
  }, [running]);

  // While the server may still name the task as running, a refusal is taken for a passing one.
  const isUnnamed = isKnown && running?.maskProgressKey !== key;
  const isUnknown = isUnnamed && isRefused(progress.failure);
  const doubtedSince = useRef(0);
  useEffect(() => {
    doubtedSince.current = Date.now();
  }, [key, isDoubted]);
  useEffect(() => {
    const isForgotten = isDoubted && isUnnamed && answeredAt - doubtedSince.current >= longestStart;
    if (!key || !(isUnknown || isForgotten)) return;
    pendingCopies.drop(key);
    unfollowTask(key);
  }, [key, isUnknown, isDoubted, isUnnamed, answeredAt]);

  return { maskData, progress };
}

import { useEffect } from 'react';
import { hasEnded, useFollowedTask } from '@/api/laying/followedTasks';
import { isUncertain, pendingCopies, usePendingCopies } from '@/api/laying/pendingCopies';
import { useOwnMaskTask } from '@/api/laying/tasks';
import { useLoginUserOrgan } from '@/store/loginState';
import { orderCopies } from './orderCopies';

/** The task that the server names as running, asked again and again if `isDoubted`. Once there is none, copies can be ordered. */
export function useRunningTask(isDoubted: boolean) {
  const organId = useLoginUserOrgan()?.organId;
  const copies = usePendingCopies();
  const laying = copies.find((one) => one.mask && one.organId === organId)?.laying;
  const isFollowing = !!useFollowedTask();
  const isAwaited = isDoubted || !!laying || (!isFollowing && copies.some(isUncertain));
  const { data: running, isSuccess: isKnown, dataUpdatedAt: answeredAt } = useOwnMaskTask(isAwaited);
  const isFree = isKnown && (!running?.maskProgressKey || hasEnded(running.maskProgressKey));

  useEffect(() => {
    if (isFree) pendingCopies.dropUncertain();
  }, [isFree, answeredAt]);

  // After each answer: an order may have failed.
  useEffect(() => {
    if (isFree && laying) void orderCopies(laying);
  }, [isFree, laying, answeredAt]);

  return { running, isKnown, answeredAt };
}

import { useEffect, useEffectEvent } from 'react';
import { useCopiesToOrder } from '@/api/laying/pendingCopies';
import { useOwnMaskTask } from '@/api/laying/tasks';
import { claimCopies, useHasUnansweredLaying } from '@/api/laying/unansweredLaying';
import { orderCopies } from './orderCopies';

/** The task that the server names as running. Its answers also tell whose copies are to be ordered, and when they can be. */
export function useRunningTask() {
  const copies = useCopiesToOrder();
  const isUnanswered = useHasUnansweredLaying();
  const { data: running, isSuccess: isKnown, dataUpdatedAt: answeredAt } = useOwnMaskTask(!!copies || isUnanswered);

  const takeAnswer = useEffectEvent(() => claimCopies(running, answeredAt));
  useEffect(() => {
    if (answeredAt) takeAnswer();
  }, [answeredAt]);

  // After each answer: an order may have failed.
  const laying = isKnown && !running?.maskProgressKey ? copies?.laying : undefined;
  useEffect(() => {
    if (laying) void orderCopies(laying);
  }, [laying, answeredAt]);

  return { running, isKnown };
}

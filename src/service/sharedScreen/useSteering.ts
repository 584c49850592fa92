import { useEffect, useState } from 'react';
import type { ScreenDomain, ScreenMessage } from '@/domain/lessons/screen';
import { useIsSocketOpen } from '@/service/socket';
import { useScreenChange } from './changes';
import { useLiveRecord } from './liveRecord';

/** By then the school has shown a choice that reached it, or won't. */
const longestWait = 15000;

/**
 * For choices that follow each other faster than the school answers. A message names the whole live record, so one that
 * were built on the record from before the last choice would take that choice back. `latest` has it already.
 * `choiceIn` puts into words what a record shows of that which is chosen here.
 */
export function useSteering(choiceIn: (record: ScreenDomain) => string) {
  const live = useLiveRecord();
  const isOpen = useIsSocketOpen();
  const [awaited, setAwaited] = useState<ScreenDomain>();
  if (awaited && choiceIn(awaited) === choiceIn(live)) setAwaited(undefined);
  useEffect(() => {
    if (!awaited || !isOpen) return;
    const timer = setTimeout(() => setAwaited(undefined), longestWait);
    return () => clearTimeout(timer);
  }, [awaited, isOpen]);

  const change = useScreenChange();
  function choose(message: ScreenMessage) {
    const choice = message.screenDomain;
    setAwaited(choice);
    const giveUp = () => setAwaited((latest) => (latest === choice ? undefined : latest));
    change(message, { tell: (state) => state === 'givenUp' && giveUp() });
  }
  return { latest: awaited ?? live, isAwaited: !!awaited, choose };
}

export type Steering = ReturnType<typeof useSteering>;

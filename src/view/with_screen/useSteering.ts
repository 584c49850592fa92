import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { ScreenDomain, ScreenMessage } from '@/domain/lessons/screen';
import { sendScreenData, useIsSocketOpen } from '@/service/socket';
import { useLiveRecord } from './liveRecord';

/** By then the school has shown a choice that reached it, or won't. */
const longestWait = 15000;

/**
 * Every message names the whole live record. Until the school shows what was last chosen here, the next message must
 * build on that choice: on the older record, it would take it back. `choiceIn`: what is chosen, in words.
 *
 * Of choices made without a socket, the last is sent once that is back, if it still `isWanted` then.
 */
export function useSteering(choiceIn: (record: ScreenDomain) => string, isWanted = async () => true) {
  const live = useLiveRecord();
  const isOpen = useIsSocketOpen();
  const [awaited, setAwaited] = useState<ScreenDomain>();
  if (awaited && choiceIn(awaited) === choiceIn(live)) setAwaited(undefined);
  useEffect(() => {
    if (!awaited || !isOpen) return;
    const timer = setTimeout(() => setAwaited(undefined), longestWait);
    return () => clearTimeout(timer);
  }, [awaited, isOpen]);

  const lost = useRef<ScreenMessage>(undefined);
  function choose(message: ScreenMessage) {
    setAwaited(message.screenDomain);
    lost.current = undefined;
    sendScreenData(message, () => (lost.current = message));
  }
  const makeUpForLoss = useEffectEvent(async () => {
    const message = lost.current;
    if (!message) return;
    const isStillWanted = await isWanted();
    if (lost.current !== message) return;
    if (isStillWanted) choose(message);
    else lost.current = undefined;
  });
  useEffect(() => {
    // A question that fails is asked again with the next socket.
    if (isOpen) makeUpForLoss().catch(() => undefined);
  }, [isOpen]);
  return { latest: awaited ?? live, isAwaited: !!awaited, choose };
}

export type Steering = ReturnType<typeof useSteering>;

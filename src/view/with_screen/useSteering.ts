import { useEffect, useState } from 'react';
import type { ScreenDomain, ScreenMessage } from '@/domain/lessons/screen';
import { sendScreen, useLiveRecord } from './liveRecord';

/** By then the school has shown a choice, or won't. */
const longestWait = 5000;

/**
 * Every message names the whole live record. Until the school shows what was last chosen here, the next message must
 * build on that choice: on the older record, it would take it back. `choiceIn`: what is chosen, in words.
 */
export function useSteering(choiceIn: (record: ScreenDomain) => string) {
  const live = useLiveRecord();
  const [awaited, setAwaited] = useState<ScreenDomain>();
  if (awaited && choiceIn(awaited) === choiceIn(live)) setAwaited(undefined);
  useEffect(() => {
    const timer = awaited && setTimeout(() => setAwaited(undefined), longestWait);
    return () => clearTimeout(timer);
  }, [awaited]);

  function choose(message: ScreenMessage, send = sendScreen) {
    setAwaited(message.screenDomain);
    send(message);
  }
  return { latest: awaited ?? live, isAwaited: !!awaited, choose };
}

export type Steering = ReturnType<typeof useSteering>;

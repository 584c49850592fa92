import { useEffect, useEffectEvent, useRef } from 'react';
import { useIsSocketOpen } from '@/service/socket';

/** Tells when the socket is back: nobody sends again what it would have brought meanwhile. */
export function useReopenedSocket(listener: () => void) {
  const isOpen = useIsSocketOpen();
  const wasOpen = useRef(isOpen);
  const tell = useEffectEvent(listener);
  useEffect(() => {
    if (isOpen && !wasOpen.current) tell();
    wasOpen.current = isOpen;
  }, [isOpen]);
}

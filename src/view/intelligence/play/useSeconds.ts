import { useEffectEvent, useLayoutEffect, useRef } from 'react';

/**
 * Ticks at whole seconds from the moment `isGoing` is set, and gives a way to ask for the seconds gone. They are read
 * from the clock, not counted: a busy device or a hidden tab buys no time.
 */
export function useSeconds(isGoing: boolean, onTick: (seconds: number) => void) {
  const startedAt = useRef(0);
  const tick = useEffectEvent(onTick);
  useLayoutEffect(() => {
    if (!isGoing) return undefined;
    startedAt.current = Date.now();
    let timer = setTimeout(function due() {
      timer = setTimeout(due, 1000 - ((Date.now() - startedAt.current) % 1000));
      tick(secondsSince(startedAt.current));
    }, 1000);
    return () => clearTimeout(timer);
  }, [isGoing]);
  return () => secondsSince(startedAt.current);
}

const secondsSince = (time: number) => Math.max(0, Math.floor((Date.now() - time) / 1000));

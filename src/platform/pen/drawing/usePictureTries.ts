import { useEffect, useRef, useState } from 'react';
import { network } from '@/platform/net/network';

/** A page's picture that could not be loaded is tried again once the network is back. */
export function usePictureTries(onLoadImageCompleted?: (failed: boolean) => void) {
  const isMissing = useRef(false);
  /** The picture's key: each try needs a new picture. */
  const [tries, setTries] = useState(0);
  useEffect(
    () =>
      network.subscribe(() => {
        if (isMissing.current && network.get().reachable) setTries((count) => count + 1);
      }),
    [],
  );
  const tellOf = (failed: boolean) => () => {
    isMissing.current = failed;
    onLoadImageCompleted?.(failed);
  };
  return { tries, onLoad: tellOf(false), onError: tellOf(true) };
}

import { useEffect, useRef } from 'react';

/** Tells a popup, once something slow has ended, whether the user has closed it meanwhile: then nothing follows. */
export function useIsOpen() {
  const isOpen = useRef(true);
  useEffect(() => () => void (isOpen.current = false), []);
  return isOpen;
}

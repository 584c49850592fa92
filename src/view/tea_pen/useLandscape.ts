import { useEffect, useRef } from 'react';
import { lockLandscape, lockPortrait, useDeviceOrientation } from '@/platform/device/orientation';

/** Whether the device is held sideways. A screen that asks returns to portrait when it closes. */
export function useLandscape(): boolean {
  useEffect(() => lockPortrait, []);
  return useDeviceOrientation() !== 'portrait';
}

/** Turns the screen for the first wide page; whoever turns it back is left in peace. */
export function useTurnForWidePage(isWide: boolean, isLandscape: boolean) {
  const hasTurned = useRef(false);
  useEffect(() => {
    if (!isWide || isLandscape || hasTurned.current) return;
    hasTurned.current = true;
    lockLandscape();
  }, [isWide]); // eslint-disable-line react-hooks/exhaustive-deps -- only a page turns the screen, not the user's own turn
}

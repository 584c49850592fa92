import { useEffect, useState } from 'react';
import { setStatusBarHidden } from '@/platform/device/appControl';
import { lockLandscape, lockPortrait } from '@/platform/device/orientation';

/** Upright at first and at the end. Sideways there is no status bar, and the header can be put away. */
export function useTurnedScreen() {
  const [isPort, setPort] = useState(true);
  const [isHeaderOpen, setHeaderOpen] = useState(true);
  useEffect(() => {
    if (isPort) return;
    lockLandscape();
    setStatusBarHidden(true);
    return () => {
      lockPortrait();
      setStatusBarHidden(false);
    };
  }, [isPort]);
  return {
    isPort,
    hasHeader: isPort || isHeaderOpen,
    turn: () => setPort(!isPort),
    toggleHeader: () => setHeaderOpen(!isHeaderOpen),
  };
}

export type TurnedScreen = ReturnType<typeof useTurnedScreen>;

import { useEffect, useEffectEvent } from 'react';
import { onBackKey, type BackKeyHandler } from './backKeySource';

/** For as long as the calling component is on screen. */
export function useBackKey(handler: BackKeyHandler) {
  const press = useEffectEvent(handler);
  useEffect(() => onBackKey(() => press()), []);
}

/** For what lies above a screen: the key goes no further, also where there is no way to `close`. */
export const useBackKeyCloses = (close?: () => void) =>
  useBackKey(() => {
    close?.();
    return true;
  });

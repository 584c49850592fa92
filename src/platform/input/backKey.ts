import { useEffect, useEffectEvent } from 'react';
import { onBackKey } from './backKeySource';

/** Asked when the system's back key is pressed, the latest first; true ends the search. */
export type BackKeyHandler = () => boolean;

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

import { useEffect, useRef } from 'react';
import { BackHandler } from 'react-native';

/** Asked when the system's back key is pressed, the latest first; true ends the search. */
export type BackKeyHandler = () => boolean;

/** The result ends it. */
export function onBackKey(handler: BackKeyHandler): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', handler);
  return () => subscription.remove();
}

/** For as long as the calling component is on screen. */
export function useBackKey(handler: BackKeyHandler) {
  const latest = useRef(handler);
  useEffect(() => {
    latest.current = handler;
  });
  useEffect(() => onBackKey(() => latest.current()), []);
}

import { useEffect, useRef } from 'react';
import { BackHandler } from 'react-native';

/** Handlers of the system's back key, the latest first; one that returns true ends the search. */
type Handler = () => boolean;
const handlers: Handler[] = [];

export function onBackKey(handler: Handler): () => void {
  handlers.push(handler);
  return () => void handlers.splice(handlers.indexOf(handler), 1);
}

export const pressBackKey = () => handlers.toReversed().some((handler) => handler());

BackHandler.addEventListener('hardwareBackPress', pressBackKey);

/** For as long as the calling component is on screen. */
export function useBackKey(handler: Handler) {
  const latest = useRef(handler);
  useEffect(() => {
    latest.current = handler;
  });
  useEffect(() => onBackKey(() => latest.current()), []);
}

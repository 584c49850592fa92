import { hashKey, type QueryKey } from '@tanstack/react-query';
import { createContext, useContext } from 'react';

/** The entries that a screen has drawn from: when it can't be drawn, one of their answers may be to blame. */
export const DrawnFrom = createContext<Map<string, QueryKey> | undefined>(undefined);

/** Noted while drawing, since a screen that fails runs no effects. */
export function useDrawnFrom(key: QueryKey): QueryKey {
  useContext(DrawnFrom)?.set(hashKey(key), key);
  return key;
}

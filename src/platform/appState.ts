/*
 * Keeps the app's state in one module variable, fed by a single system listener and shared by
 * components and `onAppActive`. The variable is updated before the readers are called, so each of
 * them sees the new state.
 */
import { useSyncExternalStore } from 'react';
import { AppState } from 'react-native';

export type AppStateName = 'active' | 'background' | 'inactive';
export type Orientation = 'portrait' | 'landscape';

let current = nameOf(AppState.currentState);
const readers = new Set<() => void>();

/**
 * Other states, such as "unknown", count as active.
 */
function nameOf(state: string): AppStateName {
  return state === 'background' || state === 'inactive' ? state : 'active';
}

AppState.addEventListener('change', (state) => {
  current = nameOf(state);
  readers.forEach((reader) => reader());
});

function subscribe(reader: () => void) {
  readers.add(reader);
  return () => void readers.delete(reader);
}

export const useAppState = (): AppStateName => useSyncExternalStore(subscribe, () => current);

/** Each time the app comes back to the front. */
export function onAppActive(handler: () => void): () => void {
  // Going background, inactive, active calls the handler once, at the last step; active after
  // active doesn't.
  let before = current;
  return subscribe(() => {
    if (current === 'active' && before !== 'active') handler();
    before = current;
  });
}

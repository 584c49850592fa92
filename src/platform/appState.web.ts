/*
 * Reads the app's state from the shared `phone.appState`, which follows the page's visibility: a
 * hidden tab counts as background.
 */
import { useSyncExternalStore } from 'react';
import type { AppStateName } from './appState';
import { phone } from './phone.web';

const { get, set, subscribe } = phone.appState;

document.addEventListener('visibilitychange', () => set({ name: document.hidden ? 'background' : 'active' }));

export const useAppState = (): AppStateName => useSyncExternalStore(subscribe, () => get().name);

export function onAppActive(handler: () => void): () => void {
  // The previous name is kept so that only a change into active calls the handler.
  let before = get().name;
  return subscribe(() => {
    const { name } = get();
    if (name === 'active' && before !== 'active') handler();
    before = name;
  });
}

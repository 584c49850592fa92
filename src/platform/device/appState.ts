import { useFact } from '@/platform/fact';
import { appState, type AppStateName } from './appStateSource';

export const useAppState = (): AppStateName => useFact(appState).name;

/** Each time the app comes back to the front. */
export function onAppActive(handler: () => void): () => void {
  let before = appState.get().name;
  return appState.subscribe(() => {
    const { name } = appState.get();
    if (name === 'active' && before !== 'active') handler();
    before = name;
  });
}

import { useFact } from '@/platform/fact';
import { appState, type AppStateName } from './appStateSource';

export const useAppState = (): AppStateName => useFact(appState).name;

/** Each time the system says something new of the app. */
export const onAppState = (handler: (name: AppStateName) => void): (() => void) =>
  appState.subscribe(() => handler(appState.get().name));

/** Each time the app comes back to the front. */
export function onAppActive(handler: () => void): () => void {
  let before = appState.get().name;
  return appState.subscribe(() => {
    const { name } = appState.get();
    if (name === 'active' && before !== 'active') handler();
    before = name;
  });
}

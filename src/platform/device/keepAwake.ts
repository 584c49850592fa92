import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake';

/** Whether the screen stays on while the app is in front. */
export function keepAwake(on: boolean): void {
  const done = on ? activateKeepAwakeAsync() : deactivateKeepAwake();
  done.catch(() => undefined);
}

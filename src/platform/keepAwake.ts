import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake';

/** Whether the screen stays on while the app is in front. */
export const keepAwake = (on: boolean): void => void (on ? activateKeepAwakeAsync() : deactivateKeepAwake()).catch(() => undefined);

/*
 * Starts the app in the page's `root` element. The component must be registered before it is run,
 * and the keys of earlier runs are cleared before the app can store new ones.
 */
import type { ComponentType } from 'react';
import { AppRegistry } from 'react-native';
import { presetStorage } from './device/phone.web';
import type { LaunchProps } from './launch';
import { registerRoot } from './roots';
import { storage } from './storage/storage';

const onceKey = 'once_';

export function launch(name: string, Component: ComponentType<LaunchProps>) {
  presetStorage();
  registerRoot(name, () => Component as ComponentType);
  // What was done once in an earlier run counts for that run alone.
  for (const key of storage.keys()) if (key.startsWith(onceKey)) storage.delete(key);
  // The random part keeps two starts within the same millisecond apart.
  const appOnceKey = `${onceKey}${Date.now()}_${Math.random().toString(36).slice(2)}`;
  AppRegistry.runApplication(name, { rootTag: document.getElementById('root'), initialProps: { appOnceKey } });
}

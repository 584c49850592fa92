import type { ComponentType } from 'react';
import { AppRegistry } from 'react-native';
import { presetStorage } from './device/phone.web';
import type { LaunchProps } from './launch';
import { newOnceKey } from './onceKey';
import { registerRoot } from './roots';

export async function launch(name: string, Component: ComponentType<LaunchProps>, ready: Promise<void>) {
  await ready;
  presetStorage();
  registerRoot(name, () => Component as ComponentType);
  const initialProps: LaunchProps = { appOnceKey: newOnceKey() };
  AppRegistry.runApplication(name, { rootTag: document.getElementById('root'), initialProps });
}

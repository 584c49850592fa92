import type { ComponentType } from 'react';
import { AppRegistry } from 'react-native';
import type { LaunchProps } from './launch';
import { presetStorage } from './phone.web';
import { registerRoot } from './roots';

export function launch(name: string, Component: ComponentType<LaunchProps>) {
  presetStorage();
  registerRoot(name, () => Component as ComponentType);
  const appOnceKey = `once_${Date.now()}_${Math.random().toString(36).slice(2)}`;
  AppRegistry.runApplication(name, { rootTag: document.getElementById('root'), initialProps: { appOnceKey } });
}

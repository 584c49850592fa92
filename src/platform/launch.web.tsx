import type { ComponentType } from 'react';
import { AppRegistry, InteractionManager } from 'react-native';
import { presetStorage } from './device/phone.web';
import type { LaunchProps } from './launch';
import { newOnceKey } from './onceKey';
import { registerRoot } from './roots';

/** Lists put off their drawing until the browser is idle; on a page that always moves it never is. */
const longestWork = 10;

export async function launch(name: string, Component: ComponentType<LaunchProps>, open: () => Promise<void>) {
  await open();
  InteractionManager.setDeadline(longestWork);
  presetStorage();
  registerRoot(name, () => Component as ComponentType);
  const initialProps: LaunchProps = { appOnceKey: newOnceKey() };
  AppRegistry.runApplication(name, { rootTag: document.getElementById('root'), initialProps });
}

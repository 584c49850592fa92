// Before anything else of the UI framework.
import 'react-native-gesture-handler';
import type { ComponentType } from 'react';
import { registerRoot } from './roots';

/** Properties that the native host hands to the root component. */
export interface LaunchProps {
  /** New at every start of the native process. */
  appOnceKey?: string;
}

export function launch(name: string, Component: ComponentType<LaunchProps>) {
  registerRoot(name, () => Component as ComponentType);
  // The generated native host asks for its root by this name.
  registerRoot('main', () => Component as ComponentType);
}

// Before anything else of the UI framework.
import 'react-native-gesture-handler';
import { useEffect, useState, type ComponentType } from 'react';
import { Appearance } from 'react-native';
import { Backstage } from './backstage';
import { newOnceKey } from './onceKey';
import { registerRoot } from './roots';

/** Properties that the native host hands to the root component. */
export interface LaunchProps {
  /** New at every start of the native process. */
  appOnceKey?: string;
}

/** Draws nothing until `ready`. The host asks for its root as soon as the scripts have run, so it is there by then. */
export function launch(name: string, Component: ComponentType<LaunchProps>, ready: Promise<void>) {
  // In its dark mode Android would write white on the app's white.
  Appearance.setColorScheme('light');
  // The generated native host hands over none.
  const ownKey = ready.then(newOnceKey);
  function Root(props: LaunchProps) {
    const [appOnceKey, setOnceKey] = useState<string>();
    useEffect(() => void ownKey.then(setOnceKey), []);
    return (
      appOnceKey && (
        <>
          <Backstage />
          <Component appOnceKey={appOnceKey} {...props} />
        </>
      )
    );
  }
  registerRoot(name, () => Root as ComponentType);
  // By this name the generated native host asks for its root.
  registerRoot('main', () => Root as ComponentType);
}

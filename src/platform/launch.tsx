// Before anything else of the UI framework.
import 'react-native-gesture-handler';
import { useEffect, useState, type ComponentType } from 'react';
import { Appearance } from 'react-native';
import { Backstage } from './backstage';
import { hideSplash } from './device/splash';
import { newOnceKey } from './onceKey';
import { registerRoot } from './roots';

/** Properties that the native host hands to the root component. */
export interface LaunchProps {
  /** New at every start of the native process. */
  appOnceKey?: string;
}

export interface NoStoreProps {
  retry: () => void;
  /** With a new key; what the store holds is lost. */
  openAnew: () => void;
}

/**
 * Draws nothing until the store is open, and `NoStore` for as long as it can't be opened. The host asks for its root as
 * soon as the scripts have run, so it is there by then.
 */
export function launch(
  name: string,
  Component: ComponentType<LaunchProps>,
  open: (anew?: boolean) => Promise<void>,
  NoStore: ComponentType<NoStoreProps>,
) {
  // In its dark mode Android would write white on the app's white.
  Appearance.setColorScheme('light');
  // The generated native host hands over none.
  let ownKey = open().then(newOnceKey);
  function Root(props: LaunchProps) {
    const [appOnceKey, setOnceKey] = useState<string>();
    const [tries, setTries] = useState(1);
    const [failures, setFailures] = useState(0);
    useEffect(() => {
      ownKey.then(setOnceKey, () => {
        setFailures(tries);
        hideSplash();
      });
    }, [tries]);
    function openAgain(anew: boolean) {
      ownKey = open(anew).then(newOnceKey);
      setTries(tries + 1);
    }
    if (failures === tries) return <NoStore retry={() => openAgain(false)} openAnew={() => openAgain(true)} />;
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

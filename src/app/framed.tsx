import { useNavigation } from '@react-navigation/native';
import { lazy, Suspense, useEffect, useState, type ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppearedContext } from '@/nav/useViewDidAppear';
import { longestOpening } from '@/platform/transition';
import { ScreenBoundary } from './ScreenBoundary';

export type LoadScreen = () => Promise<{ default: ComponentType }>;

/** True from the end of the route's opening transition on, whether or not its screen is loaded by then. */
function useOpened(): boolean {
  const navigation = useNavigation();
  const [opened, setOpened] = useState(false);
  useEffect(() => {
    const open = () => setOpened(true);
    const timer = setTimeout(open, longestOpening);
    const stop = navigation.addListener('transitionEnd' as never, open);
    return () => {
      clearTimeout(timer);
      stop();
    };
  }, [navigation]);
  return opened;
}

/** The frame that every route stands in: it loads the screen and tells it when it has appeared. */
export function framed(load: LoadScreen): ComponentType {
  let Screen = lazy(load);
  return function Framed() {
    const [, again] = useState(0);
    const retry = () => {
      Screen = lazy(load);
      again((count) => count + 1);
    };
    return (
      <AppearedContext value={useOpened()}>
        <ScreenBoundary retry={retry}>
          <Suspense fallback={<View style={styles.empty} />}>
            <Screen />
          </Suspense>
        </ScreenBoundary>
      </AppearedContext>
    );
  };
}

const styles = StyleSheet.create({ empty: { flex: 1 } });

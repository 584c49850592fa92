import { useNavigation } from '@react-navigation/native';
import { useEffect, useState, type ComponentType } from 'react';
import { AppearedContext } from '@/nav/useViewDidAppear';
import { longestOpening } from '@/platform/views/transition';
import { loadedOnce, type Load } from '@/ui/layout/loadedOnce';
import { Waiting } from '@/ui/lists/Waiting';
import { NotOpened } from './NotOpened';
import { ScreenBoundary } from './ScreenBoundary';

export type LoadScreen = Load<object>;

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
export function framed(load: LoadScreen, isSoonNeeded?: boolean): ComponentType {
  const useScreen = loadedOnce(load, isSoonNeeded);
  return function Framed() {
    const opened = useOpened();
    const { Component: Screen, failed, retry } = useScreen();
    if (failed) return <NotOpened retry={retry} />;
    if (!Screen) return <Waiting />;
    return (
      <AppearedContext value={opened}>
        <ScreenBoundary>
          <Screen />
        </ScreenBoundary>
      </AppearedContext>
    );
  };
}

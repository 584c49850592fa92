import { useNavigation, useRoute } from '@react-navigation/native';
import { useEffect, useState, type ComponentType } from 'react';
import { routes, type RootRouteName, type RouteRow } from '@/nav/routes';
import { AppearedContext } from '@/nav/useViewDidAppear';
import { longestOpening } from '@/platform/views/transition';
import { loadedOnce, type Load } from '@/ui/layout/loadedOnce';
import { Waiting } from '@/ui/lists/Waiting';
import { forClient } from './forClient';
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

/** Back from a route without a header, as long as its screen isn't there to offer that. */
function useWayOut() {
  const navigation = useNavigation();
  const row: RouteRow | undefined = routes[useRoute().name as RootRouteName];
  return forClient(row?.header) === false && navigation.canGoBack() ? () => navigation.goBack() : undefined;
}

/** The frame that every route stands in: it loads the screen and tells it when it has appeared. */
export function framed(load: LoadScreen, isSoonNeeded?: boolean): ComponentType {
  const useScreen = loadedOnce(load, isSoonNeeded);
  return function Framed() {
    const opened = useOpened();
    const { Component: Screen, failed, retry } = useScreen();
    const leave = useWayOut();
    if (failed) return <NotOpened retry={retry} leave={leave} />;
    if (!Screen) return <Waiting />;
    return (
      <AppearedContext value={opened}>
        <ScreenBoundary leave={leave}>
          <Screen />
        </ScreenBoundary>
      </AppearedContext>
    );
  };
}

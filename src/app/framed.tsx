import { useNavigation, useRoute } from '@react-navigation/native';
import { useEffect, useMemo, useState, type ComponentType, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext, useSafeAreaInsets } from 'react-native-safe-area-context';
import { useIsHeld } from '@/nav/heldRoutes';
import { routes, type RootRouteName, type RouteRow } from '@/nav/routes';
import { AppearedContext } from '@/nav/useViewDidAppear';
import { longestOpening } from '@/platform/views/transition';
import { HeldForm } from '@/popup/HeldForm';
import { colors } from '@/ui/colors';
import { loadedOnce, type Load } from '@/ui/layout/loadedOnce';
import { SidesContext } from '@/ui/layout/room';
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

const useRow = (): RouteRow | undefined => routes[useRoute().name as RootRouteName];

/** Back from a route without a header, as long as its screen isn't there to offer that. */
function useWayOut() {
  const navigation = useNavigation();
  const row = useRow();
  return forClient(row?.header) === false && navigation.canGoBack() ? () => navigation.goBack() : undefined;
}

/**
 * Keeps what lies at the edges of the window clear of the phone's own keys, which stand at a side of a phone that is held
 * sideways; within, nothing else has to make room for them.
 */
function ClearOfPhoneKeys({ fills, children }: Pick<RouteRow, 'fills'> & { children: ReactNode }) {
  const insets = useSafeAreaInsets();
  const { left, right } = insets;
  const bottom = fills ? 0 : insets.bottom;
  const within = useMemo(() => ({ ...insets, left: 0, right: 0, bottom: insets.bottom - bottom }), [insets, bottom]);
  if (fills === 'all') return children;
  return (
    <View style={[styles.frame, { paddingLeft: left, paddingRight: right, paddingBottom: bottom }]}>
      <SafeAreaInsetsContext value={within}>
        <SidesContext value={left + right}>{children}</SidesContext>
      </SafeAreaInsetsContext>
    </View>
  );
}

/** The frame that every route stands in: it loads the screen and tells it when it has appeared. */
export function framed(load: LoadScreen, isSoonNeeded?: boolean): ComponentType {
  const useScreen = loadedOnce(load, isSoonNeeded);
  return function Framed() {
    const opened = useOpened();
    const { Component: Screen, failed, retry } = useScreen();
    const leave = useWayOut();
    const fills = useRow()?.fills;
    const isHeld = useIsHeld(useRoute().key);
    if (failed) return <NotOpened retry={retry} leave={leave} />;
    if (!Screen) return <Waiting />;
    return (
      <AppearedContext value={opened}>
        <ScreenBoundary leave={leave}>
          <ClearOfPhoneKeys fills={fills}>
            <HeldForm isHeld={isHeld} style={styles.screen}>
              <Screen />
            </HeldForm>
          </ClearOfPhoneKeys>
        </ScreenBoundary>
      </AppearedContext>
    );
  };
}

const styles = StyleSheet.create({ frame: { flex: 1, backgroundColor: colors.page }, screen: { flex: 1 } });

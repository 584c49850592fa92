import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator, type NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { use, type ReactNode } from 'react';
import { KeyboardAvoidingView, StatusBar, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { navigationRef } from '@/nav/navigation';
import { routes, type RootRouteName, type RouteRow } from '@/nav/routes';
import { defaultScreenOptions, wayBack } from '@/nav/screenOptions';
import { system } from '@/platform/device/system';
import { useBackKey } from '@/platform/input/backKey';
import { useFocusReturns } from '@/platform/input/useFocusReturns';
import { putBuglyUserData } from '@/service/logs/crashReporting';
import { CoveredContext } from '@/ui/layout/MenuLayer';
import { forClient } from './forClient';
import { hasScreen, headerParts, screenOf } from './screens';

const Stack = createNativeStackNavigator<Record<string, object | undefined>>();

/** Never modal ones: an iPhone shows those above the whole app, and so above its popups. */
const presentations: Record<NonNullable<RouteRow['as']>, NativeStackNavigationOptions> = {
  flow: { animation: 'fade_from_bottom' },
  still: { animation: 'none' },
};

const optionsOf = (
  name: RootRouteName,
  { title, header, close, swipeBack, as }: RouteRow,
): NativeStackNavigationOptions => ({
  ...(as ? presentations[as] : defaultScreenOptions),
  title: forClient(title) ?? '',
  headerShown: forClient(header) ?? true,
  gestureEnabled: as ? false : swipeBack,
  ...(close && { headerLeft: wayBack(true) }),
  ...headerParts[name],
});

const ownRoutes = (Object.entries(routes) as [RootRouteName, RouteRow][]).filter(([name]) => hasScreen(name));

/** Each position keeps the name it last had when the stack grows shorter. */
function recordRoutes() {
  navigationRef.getRootState()?.routes.forEach(({ name }, i) => putBuglyUserData(`route_${i}`, name));
}

export function NavigationRoot() {
  const returnFocus = useFocusReturns(() => navigationRef.getCurrentRoute()?.key);
  function follow() {
    recordRoutes();
    returnFocus();
  }
  return (
    <NavigationContainer ref={navigationRef} onStateChange={follow} onUnhandledAction={() => undefined}>
      <StatusBar translucent backgroundColor="transparent" barStyle="dark-content" />
      <BackKeyStepsBack />
      <AboveKeyboard>
        <Stack.Navigator>
          {ownRoutes.map(([name, row]) => (
            <Stack.Screen key={name} name={name} getComponent={() => screenOf(name)} options={optionsOf(name, row)} />
          ))}
        </Stack.Navigator>
      </AboveKeyboard>
    </NavigationContainer>
  );
}

/**
 * Android lays the keyboard over the app, and over the room that each screen leaves to the phone's own keys. On iPhones each
 * form makes room for it, and popups do everywhere.
 */
function AboveKeyboard({ children }: { children: ReactNode }) {
  const isCovered = use(CoveredContext);
  const { bottom } = useSafeAreaInsets();
  return (
    <KeyboardAvoidingView
      behavior="padding"
      enabled={system.os === 'android' && !isCovered}
      keyboardVerticalOffset={-bottom}
      style={styles.screens}
    >
      {children}
    </KeyboardAvoidingView>
  );
}

/** After popups and screens have passed on the key: one step back, and never out of the app by accident. */
function BackKeyStepsBack() {
  useBackKey(() => {
    if (!navigationRef.canGoBack()) return false;
    navigationRef.goBack();
    return true;
  });
  return null;
}

const styles = StyleSheet.create({ screens: { flex: 1 } });

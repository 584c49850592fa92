/*
 * Wraps a root component in the store, the query cache, gesture handling and the safe area. On
 * screens of two particular shapes it also keeps the content 30 units shorter than the window.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import type { ComponentType } from 'react';
import { Dimensions, StyleSheet, useWindowDimensions } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { windowMetrics } from '@/platform/device/windowMetrics';
import { GestureRoot } from '@/platform/input/GestureRoot';
import { queryClient } from './queryClient';
import { store } from './store';

const shortRatios = [18.5 / 9, 19.5 / 9];

export function isNeedScreenShort() {
  // Measures the whole screen, not the window. The match is exact: 2220 by 1080 equals 18.5 / 9,
  // while 2400 by 1080 matches neither ratio.
  const { width, height } = Dimensions.get('screen');
  return shortRatios.includes(height / width);
}

/**
 * Worked out once, when the module loads.
 */
export const minuScreenHeight = isNeedScreenShort() ? 30 : 0;

/** What every root of the app stands in: screens and popups share one store and one query cache. */
function Providers({ Component }: { Component: ComponentType }) {
  // Follows changes of the window: a height of 800 gives a limit of 770 on such a screen.
  const { height } = useWindowDimensions();
  return (
    <Provider store={store}>
      <QueryClientProvider client={queryClient}>
        <GestureRoot style={styles.root}>
          <SafeAreaProvider
            initialMetrics={windowMetrics()}
            style={isNeedScreenShort() && { maxHeight: height - minuScreenHeight }}
          >
            <Component />
          </SafeAreaProvider>
        </GestureRoot>
      </QueryClientProvider>
    </Provider>
  );
}

/**
 * Returns an element, not a component.
 */
export const registerProviderComponent = (Component: ComponentType) => <Providers Component={Component} />;

const styles = StyleSheet.create({ root: { flex: 1 } });

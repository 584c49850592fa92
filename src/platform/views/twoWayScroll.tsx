import { createContext, use, useMemo, useState, type ReactNode } from 'react';
import { Animated, ScrollView, StyleSheet, View } from 'react-native';

export interface TwoWayScrollProps {
  /** Stays at the top, and moves sideways with the rest. */
  header: ReactNode;
  children: ReactNode;
  contentWidth: number;
  onScrollDown: (offset: number) => void;
}

const OffsetContext = createContext<Animated.Value | 0>(0);

/** What is pinned moves off the app's own thread, and so never lags behind. */
export function TwoWayScroll({ header, children, contentWidth, onScrollDown }: TwoWayScrollProps) {
  const [x] = useState(() => new Animated.Value(0));
  const onScroll = useMemo(
    () => Animated.event([{ nativeEvent: { contentOffset: { x } } }], { useNativeDriver: true }),
    [x],
  );
  return (
    <OffsetContext value={x}>
      <Animated.ScrollView horizontal directionalLockEnabled {...scrolling} onScroll={onScroll}>
        <ScrollView
          {...scrolling}
          nestedScrollEnabled
          stickyHeaderIndices={[0]}
          style={{ width: contentWidth }}
          onScroll={({ nativeEvent }) => onScrollDown(nativeEvent.contentOffset.y)}
        >
          <View>{header}</View>
          {children}
        </ScrollView>
      </Animated.ScrollView>
    </OffsetContext>
  );
}

const scrolling = { bounces: false, overScrollMode: 'never', scrollEventThrottle: 16 } as const;

/** The start of a row in a `TwoWayScroll`: it stays at the left edge. */
export const PinnedLeft = ({ children }: { children: ReactNode }) => (
  <Animated.View style={[styles.pinned, { transform: [{ translateX: use(OffsetContext) }] }]}>{children}</Animated.View>
);

const styles = StyleSheet.create({ pinned: { zIndex: 1 } });

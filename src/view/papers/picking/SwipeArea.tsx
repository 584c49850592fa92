import { useRef, type ReactNode } from 'react';
import { StyleSheet, View, type GestureResponderEvent, type ViewStyle } from 'react-native';

const slop = 20;

/** Takes sideways moves from what lies in it, and tells how far they went, to the right above 0. */
export function SwipeArea({ onMove, children }: { onMove: (distance: number) => void; children: ReactNode }) {
  const start = useRef({ x: 0, y: 0 });
  const across = ({ nativeEvent }: GestureResponderEvent) => nativeEvent.pageX - start.current.x;
  const isSideways = (event: GestureResponderEvent) =>
    Math.abs(across(event)) > Math.max(slop, Math.abs(event.nativeEvent.pageY - start.current.y));
  return (
    <View
      style={styles.area}
      onStartShouldSetResponderCapture={({ nativeEvent }) => {
        start.current = { x: nativeEvent.pageX, y: nativeEvent.pageY };
        return false;
      }}
      onMoveShouldSetResponderCapture={isSideways}
      onResponderTerminationRequest={() => false}
      onResponderRelease={(event) => onMove(across(event))}
    >
      {children}
    </View>
  );
}

/** For the scroll view inside: a browser would keep sideways moves to itself. */
export const scrollsInSwipeArea = { touchAction: 'pan-y' } as ViewStyle;

const styles = StyleSheet.create({ area: { flex: 1, userSelect: 'none' } as ViewStyle });

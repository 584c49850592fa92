/*
 * Keeps the button's top in state and moves it with a pan responder that is created once. The
 * responder reads current props through a ref, and a flag shared with the inner `Pressable` keeps
 * a drag from counting as a press.
 */
import { useLayoutEffect, useRef, useState, type ReactNode } from 'react';
import { PanResponder, Pressable, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

interface MoveViewProps {
  initTop: number;
  minTop: number;
  maxTop: number;
  style?: StyleProp<ViewStyle>;
  onPress: () => void;
  /**
   * Told at every move of a drag, not just at its end.
   */
  onTopChanged?: (top: number) => void;
  children?: ReactNode;
}

const dragThreshold = 3;

/** A floating button at the right edge that can be dragged up and down. */
export function MoveView({ initTop, minTop, maxTop, style, onPress, onTopChanged, children }: MoveViewProps) {
  // With `initTop` 500 and `maxTop` 400 it starts at 400; a negative result becomes 0.
  const start = Math.max(0, Math.min(initTop, maxTop));
  const [top, setTop] = useState(start);
  const [startedAt, setStartedAt] = useState({ initTop, maxTop });
  // New props put the button back at its start while rendering. `startedAt` has to be updated too,
  // or this would repeat without end.
  if (startedAt.initTop !== initTop || startedAt.maxTop !== maxTop) {
    setStartedAt({ initTop, maxTop });
    setTop(start);
  }

  // The responder's callbacks would otherwise see the values of the first render for good.
  const latest = useRef({ top, minTop, maxTop, onTopChanged });
  useLayoutEffect(() => {
    latest.current = { top, minTop, maxTop, onTopChanged };
  });
  const dragged = useRef(false);
  const [drag] = useState(() => {
    let topBefore = 0;
    return PanResponder.create({
      onStartShouldSetPanResponderCapture: () => {
        dragged.current = false;
        // Lets the touch through to the `Pressable`; this handler only clears the flag of the last
        // drag.
        return false;
      },
      onMoveShouldSetPanResponderCapture: (_, { dy }) => Math.abs(dy) > dragThreshold,
      onPanResponderGrant: () => {
        dragged.current = true;
        // `dy` counts from the start of the gesture, so it is added to the top of that moment.
        topBefore = latest.current.top;
      },
      onPanResponderMove: (_, { dy }) => {
        const { minTop: min, maxTop: max, onTopChanged: tell } = latest.current;
        const next = Math.min(max, Math.max(min, topBefore + dy));
        setTop(next);
        tell?.(next);
      },
      // Keeps another view from taking over a drag under way.
      onPanResponderTerminationRequest: () => false,
    });
  });

  return (
    <View style={[styles.box, { top }, style]} {...drag.panHandlers}>
      {/* A browser reports a click at the end of a drag, too. */}
      <Pressable accessibilityRole="button" onPress={() => !dragged.current && onPress()}>
        {children}
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({ box: { position: 'absolute', right: 8 } });

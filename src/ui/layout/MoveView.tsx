/*
 * Places its content at a `top` kept in state and changes it by vertical drags, reporting each new
 * place to the caller. A small movement stays a press for the touchable inside, a larger one
 * becomes a drag. The pan responder is made once and reads current props and state through a ref.
 */
import { useLayoutEffect, useRef, useState, type ReactNode } from 'react';
import { PanResponder, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { clamp } from '@/domain/numbers';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';

interface MoveViewProps {
  initTop: number;
  minTop: number;
  maxTop: number;
  style?: StyleProp<ViewStyle>;
  /** None: the content has buttons of its own. */
  onPress?: () => void;
  /** The press guard, see `withDebouncedTouchable`; none by default. */
  wait?: number;
  onTopChanged?: (top: number) => void;
  /** What a press does, when the content doesn't say it. */
  accessibilityLabel?: string;
  children?: ReactNode;
}

/**
 * In points: a move of 3 is still a press, one of 4 a drag.
 */
const dragThreshold = 3;

/** A floating button at the right edge that can be dragged up and down. */
export function MoveView({
  initTop,
  minTop,
  maxTop,
  style,
  onPress,
  wait = 0,
  onTopChanged,
  accessibilityLabel,
  children,
}: MoveViewProps) {
  // `minTop` holds for drags alone: a button that starts higher jumps down to it on the first
  // move.
  const start = clamp(initTop, 0, maxTop);
  const [top, setTop] = useState(start);
  const [startedAt, setStartedAt] = useState({ initTop, maxTop });
  if (startedAt.initTop !== initTop || startedAt.maxTop !== maxTop) {
    // Whoever has dragged the button keeps its place: standing at 150 after a start of 200, it
    // ignores a new `initTop`. A new `maxTop` resets it all the same, as the old place may lie
    // beyond it.
    const isDragged = top !== clamp(startedAt.initTop, 0, startedAt.maxTop);
    setStartedAt({ initTop, maxTop });
    if (!isDragged || startedAt.maxTop !== maxTop) setTop(start);
  }

  // The handlers below close over the first render; without this ref they would use its bounds and
  // callback for good.
  const latest = useRef({ top, minTop, maxTop, onTopChanged });
  useLayoutEffect(() => {
    latest.current = { top, minTop, maxTop, onTopChanged };
  });
  const [drag] = useState(() => {
    let topBefore = 0;
    return PanResponder.create({
      // Asked in the capture phase, before the touchable inside, which so loses the touch and
      // reports no press.
      onMoveShouldSetPanResponderCapture: (_, { dy }) => Math.abs(dy) > dragThreshold,
      onPanResponderGrant: () => {
        topBefore = latest.current.top;
      },
      onPanResponderMove: (_, { dy }) => {
        const { minTop: min, maxTop: max, onTopChanged: tell } = latest.current;
        // `dy` is the whole way since the grant, so it is added to the top from then; added to the
        // current top it would count earlier moves again.
        const next = Math.min(max, Math.max(min, topBefore + dy));
        setTop(next);
        tell?.(next);
      },
      // Keeps the drag when another responder, such as a list around it, asks for it.
      onPanResponderTerminationRequest: () => false,
    });
  });

  return (
    <View style={[styles.box, { top }, style]} {...drag.panHandlers}>
      {onPress ? (
        <TouchableWithoutFeedback wait={wait} onPress={() => onPress()} accessibilityLabel={accessibilityLabel}>
          <View>{children}</View>
        </TouchableWithoutFeedback>
      ) : (
        children
      )}
    </View>
  );
}

const styles = StyleSheet.create({ box: { position: 'absolute', right: 8 } });

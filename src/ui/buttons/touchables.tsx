import { useRef, type ComponentType } from 'react';
import type { AccessibilityRole, GestureResponderEvent } from 'react-native';
import { timeLeft } from '@/domain/time/time';
import * as targets from '@/platform/input/tapTargets';

interface TapTarget {
  onPress?: ((event: GestureResponderEvent) => void) | null;
  accessibilityRole?: AccessibilityRole;
}

/** Milliseconds. */
export const pressGuard = 600;

/**
 * Makes a tap target that acts on a press only when it saw none in the `wait` milliseconds before; every press, acted on
 * or not, starts that time anew. So a double tap opens one screen and sends one request.
 */
export function withDebouncedTouchable<P extends TapTarget>(Touchable: ComponentType<P>) {
  return function DebouncedTouchable({ wait = pressGuard, onPress, ...props }: P & { wait?: number }) {
    const lastPress = useRef(-Infinity);
    const press = (event: GestureResponderEvent) => {
      const isFirst = timeLeft(lastPress.current, wait) === 0;
      lastPress.current = Date.now();
      if (isFirst) onPress?.(event);
    };
    const role = onPress ? 'button' : undefined;
    return <Touchable accessibilityRole={role} {...(props as unknown as P)} onPress={press} />;
  };
}

export const TouchableWithoutFeedback = withDebouncedTouchable(targets.TouchableWithoutFeedback);
export const TouchableOpacity = withDebouncedTouchable(targets.TouchableOpacity);
export const TouchableHighlight = withDebouncedTouchable(targets.TouchableHighlight);
export const TouchableNativeFeedback = withDebouncedTouchable(targets.TouchableNativeFeedback);

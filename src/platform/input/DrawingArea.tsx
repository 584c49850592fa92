import { useRef } from 'react';
import { StyleSheet, View, type GestureResponderEvent } from 'react-native';
import type { Point } from '@/domain/point';

/** Points count from the area's own corner. */
export interface DrawingAreaProps {
  /** Otherwise touches reach what lies below. */
  enabled: boolean;
  onStart(point: Point): void;
  onMove(point: Point): void;
  /** `isLifted` is false when the system has taken the touch away. */
  onEnd(isLifted: boolean): void;
}

/** Lies over its parent and follows one finger, stylus or mouse; nothing scrolls under it. */
export function DrawingArea({ enabled, onStart, onMove, onEnd }: DrawingAreaProps) {
  // Once the finger has left the view, only its place in the window can be trusted.
  const corner = useRef({ x: 0, y: 0 });
  function start({ nativeEvent: { pageX, pageY, locationX, locationY } }: GestureResponderEvent) {
    corner.current = { x: pageX - locationX, y: pageY - locationY };
    onStart({ x: locationX, y: locationY });
    return true;
  }
  return (
    <View
      style={[StyleSheet.absoluteFill, { pointerEvents: enabled ? 'auto' : 'none' }]}
      onStartShouldSetResponder={() => true}
      onResponderGrant={start}
      onResponderMove={({ nativeEvent: { pageX, pageY } }) =>
        onMove({ x: pageX - corner.current.x, y: pageY - corner.current.y })
      }
      onResponderRelease={() => onEnd(true)}
      onResponderTerminate={() => onEnd(false)}
      onResponderTerminationRequest={() => false}
    />
  );
}

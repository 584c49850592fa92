import { useLayoutEffect, useRef, useState } from 'react';
import { PanResponder, type PanResponderGestureState } from 'react-native';

interface Drag {
  /** What is dragged, as it stands. */
  value: number;
  /** Gets that of the drag's start, plus the way down since. */
  onChange: (value: number) => void;
  /** In turned content, down is the screen's left. */
  isHorizontal: boolean;
  disabled?: boolean;
}

const slop = 3;

/** `hasDragged` tells a tap from the click that a browser sends after a mouse's drag. */
export function useDownwardDrag(drag: Drag) {
  const latest = useRef(drag);
  useLayoutEffect(() => void (latest.current = drag));
  return useState(() => {
    let before: number | undefined;
    const down = ({ dx, dy }: PanResponderGestureState) => (latest.current.isHorizontal ? -dx : dy);
    const { panHandlers } = PanResponder.create({
      onStartShouldSetPanResponderCapture() {
        before = undefined;
        return false;
      },
      // The handle must not lose a fast mouse before the drag has begun.
      onStartShouldSetPanResponder: () => !latest.current.disabled,
      onMoveShouldSetPanResponderCapture: (_, moved) => !latest.current.disabled && Math.abs(down(moved)) > slop,
      onPanResponderMove(_, moved) {
        before ??= latest.current.value;
        latest.current.onChange(before + down(moved));
      },
      onPanResponderTerminationRequest: () => false,
    });
    return { panHandlers, hasDragged: () => before !== undefined };
  })[0];
}

import { useLayoutEffect, useRef, useState } from 'react';
import { PanResponder, StyleSheet, View, type ViewStyle } from 'react-native';
import { wholePercent } from '@/domain/numbers';
import { arrowKeys } from '@/platform/input/arrowKeys';
import { colors } from '@/ui/colors';

interface ThumbProps {
  label: string;
  /** Its place on the track, from 0 to 1. */
  fraction: number;
  trackWidth: number;
  /** Asks for a new place; `isFinal` when the move is over. */
  onMove: (fraction: number, isFinal: boolean) => void;
}

export const thumbSize = 36;

export function Thumb(props: ThumbProps) {
  const latest = useRef(props);
  useLayoutEffect(() => {
    latest.current = props;
  });
  const [drag] = useState(() => {
    let start = 0;
    const follow = (dx: number, isFinal: boolean) =>
      latest.current.onMove(start + dx / latest.current.trackWidth, isFinal);
    return PanResponder.create({
      onStartShouldSetPanResponder: () => latest.current.trackWidth > 0,
      onPanResponderGrant: () => void (start = latest.current.fraction),
      onPanResponderMove: (_, { dx }) => follow(dx, false),
      onPanResponderRelease: (_, { dx }) => dx && follow(dx, true),
      onPanResponderTerminate: (_, { dx }) => dx && follow(dx, true),
      onPanResponderTerminationRequest: () => false,
    });
  });

  const { label, fraction, onMove } = props;
  const percent = wholePercent(fraction);
  /** Where two thumbs meet, the one nearer the middle has room to move: it lies on top. */
  const zIndex = 50 - Math.abs(percent - 50);
  return (
    <View
      role="slider"
      aria-label={label}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={percent}
      aria-valuetext={`${percent}%`}
      style={[styles.reach, onlyDragged, { left: `${fraction * 100}%`, zIndex }]}
      {...drag.panHandlers}
      {...arrowKeys((direction) => onMove((percent + direction) / 100, true))}
    >
      <View style={styles.knob} />
    </View>
  );
}

/** A browser would take the finger away to scroll the page, and the mouse to select its text. */
const onlyDragged = { touchAction: 'none', userSelect: 'none' } as ViewStyle;

const styles = StyleSheet.create({
  reach: {
    position: 'absolute',
    width: thumbSize,
    height: thumbSize,
    marginLeft: -thumbSize / 2,
    borderRadius: thumbSize / 2,
    alignItems: 'center',
    justifyContent: 'center',
    cursor: 'pointer',
  },
  knob: {
    width: 20,
    height: 20,
    borderRadius: 10,
    borderWidth: 2,
    borderColor: colors.primary,
    backgroundColor: colors.white,
  },
});

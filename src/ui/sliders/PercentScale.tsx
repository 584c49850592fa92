/*
 * Draws a track with a mark at each tenth and one thumb for each fraction it is given, and turns
 * the place a thumb asks for into one it may have. The fractions belong to the caller: a move is
 * clamped between the thumb's current neighbours and handed to onMove, and the scale stores none
 * of them. Its one piece of state is the track's width, measured on layout and passed to the
 * thumbs.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { colors } from '@/ui/colors';
import { Thumb, thumbSize } from './Thumb';

interface PercentScaleProps {
  /** Ascending, from 0 to 1. */
  thumbs: number[];
  labelOf: (index: number) => string;
  /** How far the outer thumbs stay from the ends. */
  endGap?: number;
  /** Colours the track from the first thumb to the last. */
  isRange?: boolean;
  /**
   * Gets the fraction already clamped, so it can be stored as it is.
   */
  onMove: (index: number, fraction: number, isFinal: boolean) => void;
}

/**
 * The least distance between neighbouring thumbs, as a fraction of the track.
 */
export const thumbGap = 0.03;
export const scaleMargin = 24;

const tenths = Array.from({ length: 11 }, (_, index) => index * 10);

/** A track from 0 to 100 % with thumbs that keep their order and their distance. */
export function PercentScale({ thumbs, labelOf, endGap = 0, isRange, onMove }: PercentScaleProps) {
  // Stays 0 until the first layout, so the thumbs are first rendered with no width to go by.
  const [trackWidth, setTrackWidth] = useState(0);
  function move(index: number, fraction: number, isFinal: boolean) {
    // With thumbs at 0.4 and 0.6 and no endGap, the first may go from 0 to 0.57 and the second
    // from 0.43 to 1.
    const lowest = index === 0 ? endGap : thumbs[index - 1]! + thumbGap;
    const highest = index === thumbs.length - 1 ? 1 - endGap : thumbs[index + 1]! - thumbGap;
    // The upper bound is applied last, so it wins where neighbours stand so close that lowest
    // exceeds highest.
    onMove(index, Math.min(highest, Math.max(lowest, fraction)), isFinal);
  }
  return (
    <View style={styles.scale} onLayout={({ nativeEvent }) => setTrackWidth(nativeEvent.layout.width)}>
      <View style={styles.track} />
      {tenths.map((percent) => (
        <View key={percent} style={[styles.mark, { left: `${percent}%` }]}>
          <View style={styles.dot} />
          {percent % 20 === 0 && (
            <Text allowFontScaling={false} style={styles.label}>
              {percent}%
            </Text>
          )}
        </View>
      ))}
      {isRange && (
        <View
          style={[
            styles.track,
            styles.range,
            { left: `${thumbs[0]! * 100}%`, right: `${100 - thumbs.at(-1)! * 100}%` },
          ]}
        />
      )}
      {thumbs.map((fraction, index) => (
        <Thumb
          key={index}
          label={labelOf(index)}
          fraction={fraction}
          trackWidth={trackWidth}
          onMove={(to, isFinal) => move(index, to, isFinal)}
        />
      ))}
    </View>
  );
}

/**
 * The track, 4 high, and the dots, 6 high, are each moved up from here by half their height, so
 * they share one centre line.
 */
const middle = thumbSize / 2;

const styles = StyleSheet.create({
  scale: { height: 54, marginHorizontal: scaleMargin },
  track: { position: 'absolute', left: 0, right: 0, top: middle - 2, height: 4, backgroundColor: colors.disabled },
  range: { backgroundColor: colors.primary },
  mark: { position: 'absolute', top: middle - 3, width: 40, marginLeft: -20, alignItems: 'center' },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: colors.placeholder },
  label: { marginTop: 12, fontSize: 12, color: colors.secondary, userSelect: 'none' },
});

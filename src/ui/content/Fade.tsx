/*
 * Draws a gradient from clear to opaque white along the bottom edge of its parent, without taking
 * room in the layout.
 */
import { useId } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Defs, LinearGradient, Rect, Stop } from 'react-native-svg';
import { colors } from '@/ui/colors';

/**
 * Spread evenly from top to bottom: these five stand at 0, 0.25, 0.5, 0.75 and 1. At least two are
 * needed, or the offset divides by zero.
 */
const opacities = [0, 0.4, 0.6, 0.8, 1];

/** Lies over the foot of a view whose content is clipped, and lets that run out into white. */
export function Fade({ height }: { height: number }) {
  // Each fade needs its own id, because on the web ids count for the whole document.
  const id = useId();
  return (
    <View aria-hidden style={[styles.foot, { height }]}>
      <Svg width="100%" height={height}>
        <Defs>
          <LinearGradient id={id} x1={0} y1={0} x2={0} y2={1}>
            {opacities.map((opacity, index) => (
              <Stop
                key={index}
                offset={index / (opacities.length - 1)}
                stopColor={colors.white}
                stopOpacity={opacity}
              />
            ))}
          </LinearGradient>
        </Defs>
        <Rect width="100%" height={height} fill={`url(#${id})`} />
      </Svg>
    </View>
  );
}

/**
 * Touches pass through to the content underneath.
 */
const styles = StyleSheet.create({
  foot: { position: 'absolute', left: 0, right: 0, bottom: 0, pointerEvents: 'none' },
});

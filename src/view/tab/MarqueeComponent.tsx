import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, Text, View } from 'react-native';
import { useNativeDriver } from '@/platform/views/animation';
import { colors } from '@/ui/colors';

interface MarqueeProps {
  text: string;
  /** Pixels a second. */
  speed: number;
  /** Of the window through which the text is seen. */
  width: number;
}

const startDelay = 2000;
const pause = 200;
/** Room enough for any character, so that the measured copy never wraps. */
const widestCharacter = 80;
/** A browser measures in whole pixels, down to half a pixel too few. */
const rounding = 1;

/** One line of text at the right of its window; it runs from right to left when it doesn't fit. */
export function MarqueeComponent({ text, speed, width }: MarqueeProps) {
  const [textWidth, setTextWidth] = useState(0);
  const [offset] = useState(() => new Animated.Value(0));

  useEffect(() => {
    offset.setValue(0);
    if (speed <= 0 || textWidth <= width) return undefined;
    const duration = ((width + textWidth) / speed) * 1000;
    const run = (from: number) => {
      offset.setValue(from);
      Animated.timing(offset, { toValue: -textWidth, duration, easing: Easing.linear, useNativeDriver }).start();
    };
    let repeat: ReturnType<typeof setInterval>;
    const start = setTimeout(() => {
      run(0);
      repeat = setInterval(() => run(width), duration + pause);
    }, startDelay);
    return () => {
      clearTimeout(start);
      clearInterval(repeat);
      offset.stopAnimation();
    };
  }, [offset, speed, textWidth, width]);

  return (
    <View style={[styles.window, { width }, textWidth <= width && styles.fitting]}>
      <Animated.Text
        numberOfLines={1}
        style={[
          styles.text,
          textWidth > 0 && { width: textWidth, maxWidth: textWidth },
          { transform: [{ translateX: offset }] },
        ]}
      >
        {text}
      </Animated.Text>
      <View style={[styles.measure, { width: widestCharacter * text.length }]} aria-hidden>
        <Text
          style={styles.text}
          onLayout={({ nativeEvent }) => setTextWidth(Math.ceil(nativeEvent.layout.width) + rounding)}
        >
          {text}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  window: { overflow: 'hidden' },
  fitting: { alignItems: 'flex-end' },
  text: { fontSize: 13, lineHeight: 18, color: colors.secondary },
  measure: { height: 0, opacity: 0, flexDirection: 'row' },
});

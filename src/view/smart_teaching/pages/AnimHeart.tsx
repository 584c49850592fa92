/*
 * Draws a heart that is filled or not by `hasPraise` and animates it on mount and on press. One
 * animated value turns it and another scales it, both driven by `startAnimate`. Whether the record
 * is praised is kept by the caller.
 */
import { useCallback, useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { useNativeDriver } from '@/platform/views/animation';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { dianzam_defalut, dianzan_select } from '@/ui/images/teaching';

const eased = (value: Animated.Value, toValue: number, duration: number) =>
  Animated.timing(value, { toValue, duration, easing: Easing.inOut(Easing.quad), useNativeDriver });

/** The heart of a record; it swings into place when it appears, and again at every press. */
export function AnimHeart({ hasPraise, onPress }: { hasPraise: boolean; onPress: () => void }) {
  // Made once by the initializer and never replaced, so a rerender in the middle of a swing does
  // not reset it.
  const [degrees] = useState(() => new Animated.Value(6));
  const [scale] = useState(() => new Animated.Value(0.6));
  // On mount the heart turns from 6 to -6 degrees in 400 ms, then to 0 in 300, while it grows from
  // 0.6 to 1.6 and springs back to 1. A later press starts from where the values stand, normally 0
  // and 1. The function must stay the same one, or the effect below would run at every render.
  const startAnimate = useCallback(() => {
    const settle = Animated.spring(scale, { toValue: 1, tension: 100, friction: 5, useNativeDriver });
    Animated.parallel([
      Animated.sequence([eased(degrees, -6, 400), eased(degrees, 0, 300)]),
      Animated.sequence([eased(scale, 1.6, 400), settle]),
    ]).start();
  }, [degrees, scale]);
  useEffect(startAnimate, [startAnimate]);

  // The swing does not wait for `onPress`, so it plays whatever comes of the praise.
  function press() {
    startAnimate();
    onPress();
  }
  // A rotation needs a string with its unit, so 6 becomes `6deg` and 0 becomes `0deg`.
  const rotate = degrees.interpolate({ inputRange: [-6, 6], outputRange: ['-6deg', '6deg'] });
  return (
    <TouchableWithoutFeedback accessibilityLabel={hasPraise ? '取消点赞' : '点赞'} onPress={press}>
      <View style={styles.target}>
        <Animated.Image
          source={hasPraise ? dianzan_select : dianzam_defalut}
          style={[styles.heart, { transform: [{ rotate }, { scale }] }]}
        />
      </View>
    </TouchableWithoutFeedback>
  );
}

const styles = StyleSheet.create({
  target: { width: 52, height: 44, alignItems: 'center', justifyContent: 'center' },
  heart: { width: 23, height: 20 },
});

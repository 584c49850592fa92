/*
 * Draws a small bar that blinks, its opacity changing between 1 and 0 each second until it
 * unmounts.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

/** Blinks where the pen's writing will land. */
export function FlickerView({ style }: { style: StyleProp<ViewStyle> }) {
  const [opacity, setOpacity] = useState(1);
  useEffect(() => {
    // The updater gets the latest opacity; a plain `opacity` would stay at the 1 of the first
    // render.
    const timer = setInterval(() => setOpacity((now) => 1 - now), 1000);
    return () => clearInterval(timer);
  }, []);
  return <View style={[styles.bar, style, { opacity }]} />;
}

const styles = StyleSheet.create({
  bar: { position: 'absolute', left: 4, width: 10, height: 2, pointerEvents: 'none' },
});

/*
 * Draws equally wide segments and reports the place of a tapped one. The parent decides through
 * `index` which is marked; the bar itself remembers only when it last accepted a tap, and `choose`
 * drops those that follow too soon.
 */
import { useEffect, useRef } from 'react';
import { Pressable, StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { colors } from '@/ui/colors';

interface SegmentsProps {
  titles: readonly string[];
  /**
   * A value that is no place in `titles` leaves every segment unmarked.
   */
  index: number;
  onPress: (index: number) => void;
  /** Fills the chosen segment, which is white without it. */
  selectColor?: string;
  /** No tap counts for so long after the bar has appeared or has taken one. */
  restTime?: number;
  style?: StyleProp<ViewStyle>;
}

/** A bar of a few choices, one of which holds. */
export function Segments({ titles, index, onPress, selectColor, restTime = 0, style }: SegmentsProps) {
  const lastChange = useRef(0);
  // Mounting starts the rest as a tap does: with a `restTime` of 500, a tap 300 ms after the bar
  // appeared is dropped.
  useEffect(() => void (lastChange.current = Date.now()), []);

  function choose(place: number, now: number) {
    // A dropped tap doesn't renew the time, so repeated tapping can't prolong the rest.
    if (restTime > 0 && now - lastChange.current <= restTime) return;
    lastChange.current = now;
    onPress(place);
  }

  const chosen = { backgroundColor: selectColor ?? colors.white };
  // White would vanish on the default white segment, so bold marks the title there.
  const chosenTitle = selectColor ? styles.white : styles.bold;
  return (
    <View role="tablist" style={[styles.bar, style]}>
      {titles.map((title, place) => (
        <Pressable
          key={place}
          role="tab"
          aria-selected={place === index}
          onPress={() => choose(place, Date.now())}
          style={[styles.segment, place === index && chosen]}
        >
          <Text style={[styles.title, place === index && chosenTitle]}>{title}</Text>
        </Pressable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { height: 35, padding: 2, borderRadius: 8, flexDirection: 'row', backgroundColor: '#EBEEF0' },
  segment: { flex: 1, borderRadius: 6, alignItems: 'center', justifyContent: 'center' },
  title: { fontSize: 15, color: colors.text, userSelect: 'none' },
  white: { color: colors.white },
  bold: { fontWeight: 'bold' },
});

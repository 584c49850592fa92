import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View, type ColorValue, type StyleProp, type ViewStyle } from 'react-native';
import { clamp } from '@/domain/numbers';
import { arrowKeys } from '@/platform/input/arrowKeys';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';

interface WheelViewVProps {
  data: string[];
  selectedValue?: string;
  /** In its place, where two entries may read alike. */
  selectedIndex?: number;
  onValueChange: (value: string, index: number) => void;
  fontSize?: number;
  /** Its size; the height must be given. */
  style: StyleProp<ViewStyle>;
  selectColor?: ColorValue;
  unSelectColor?: ColorValue;
}

const rowHeight = 40;
/** Without a scroll event for this long, the wheel has settled. */
const settleTime = 120;

/** One for each wheel on the screen, in the order of their columns. */
const stops = new Set<() => void>();

/** Stops all wheels, each at the entry in its middle. What is turned may put back those after it, so the first comes last. */
export const stopWheels = () => [...stops].reverse().forEach((stop) => stop());

/** A wheel of texts: turned by a finger, the mouse wheel or the arrow keys; a tap takes an entry at once. */
export function WheelViewV({
  data,
  selectedValue,
  selectedIndex,
  onValueChange,
  fontSize = 16,
  style,
  selectColor = colors.text,
  unSelectColor = colors.faint,
}: WheelViewVProps) {
  const scroll = useRef<ScrollView>(null);
  const settle = useRef<ReturnType<typeof setTimeout>>(undefined);
  const selected = selectedIndex ?? Math.max(0, data.indexOf(selectedValue ?? ''));
  const shown = useRef(-1);
  const offset = useRef(0);
  /** On its way to an entry that a tap has chosen already. */
  const isGliding = useRef(false);
  const [passing, setPassing] = useState(selected);
  const middle = () => clamp(Math.round(offset.current / rowHeight), 0, data.length - 1);

  useLayoutEffect(() => {
    if (shown.current === selected) return;
    clearTimeout(settle.current);
    offset.current = selected * rowHeight;
    scroll.current?.scrollTo({ y: offset.current, animated: false });
    shown.current = selected;
    setPassing(selected);
  }, [selected, data]);

  const stop = useEffectEvent(() => {
    if (isGliding.current) return;
    scroll.current?.scrollTo({ y: middle() * rowHeight, animated: false });
    choose(middle());
  });
  useEffect(() => {
    stops.add(stop);
    return () => {
      stops.delete(stop);
      clearTimeout(settle.current);
    };
  }, []);

  function choose(index: number) {
    clearTimeout(settle.current);
    isGliding.current = false;
    if (index === shown.current) return;
    shown.current = index;
    onValueChange(data[index]!, index);
  }

  function turned(y: number) {
    offset.current = y;
    setPassing(middle());
    clearTimeout(settle.current);
    settle.current = setTimeout(() => choose(middle()), settleTime);
  }

  function step(direction: 1 | -1) {
    const next = selected + direction;
    if (next >= 0 && next < data.length) onValueChange(data[next]!, next);
  }

  const { height } = StyleSheet.flatten(style);
  const margin = (Number(height) - rowHeight) / 2;
  return (
    <View
      role="slider"
      aria-valuemin={0}
      aria-valuemax={data.length - 1}
      aria-valuenow={selected}
      aria-valuetext={data[selected]}
      style={[styles.wheel, style]}
      {...arrowKeys(step, true)}
    >
      <View style={[styles.lines, { top: margin, borderColor: unSelectColor }]} pointerEvents="none" />
      <ScrollView
        ref={scroll}
        tabIndex={-1}
        showsVerticalScrollIndicator={false}
        snapToInterval={rowHeight}
        decelerationRate="fast"
        // With more, a browser leaves out events on a quick screen.
        scrollEventThrottle={1}
        onScroll={({ nativeEvent }) => turned(nativeEvent.contentOffset.y)}
        onTouchStart={() => void (isGliding.current = false)}
        style={styles.snapping}
        contentContainerStyle={{ paddingVertical: margin }}
      >
        {data.map((text, index) => (
          <TouchableWithoutFeedback
            key={index}
            wait={0}
            focusable={false}
            onPress={() => {
              choose(index);
              isGliding.current = index !== middle();
              scroll.current?.scrollTo({ y: index * rowHeight, animated: true });
            }}
          >
            <View style={[styles.row, { opacity: 1 - Math.min(2, Math.abs(index - passing)) * 0.25 }]}>
              <Text
                numberOfLines={1}
                allowFontScaling={false}
                style={{ fontSize, color: index === passing ? selectColor : unSelectColor }}
              >
                {text}
              </Text>
            </View>
          </TouchableWithoutFeedback>
        ))}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  wheel: { overflow: 'hidden' },
  lines: {
    position: 'absolute',
    left: 0,
    right: 0,
    height: rowHeight,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  // Browsers snap by style, phones by `snapToInterval`.
  snapping: { scrollSnapType: 'y mandatory' } as ViewStyle,
  row: {
    height: rowHeight,
    paddingHorizontal: 8,
    alignItems: 'center',
    justifyContent: 'center',
    ...({ scrollSnapAlign: 'center' } as ViewStyle),
  },
});

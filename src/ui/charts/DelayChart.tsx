import { useCallback, useEffect, useEffectEvent, useMemo, useRef, useState, type ReactNode, type Ref } from 'react';
import { Image, ScrollView, StyleSheet, View, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native';
import { colors } from '@/ui/colors';
import { arrow_right_blue } from '@/ui/images';
import { useRoom } from '@/ui/layout/room';
import { ChartHolderContext } from './chartHolder';
import { chartHeight } from './chartSettings';

interface DelayChartProps {
  /** Milliseconds. */
  delay?: number;
  /** Of the room that is kept until then. */
  height?: number;
  scrollEnabled?: boolean;
  horizontal?: boolean;
  /** For a capture: the chart is drawn at once and in its whole length, in the view of `ref`. */
  whole?: boolean;
  ref?: Ref<View>;
  /** With `whole`: everything is there. */
  onDrawn?: () => void;
  children?: ReactNode;
}

/** Creates its chart a while after it is shown, so that a screen's charts don't hold up the screen. */
export function DelayChart(props: DelayChartProps) {
  const { delay = 500, height, scrollEnabled, horizontal = true, whole, children } = props;
  const [isDue, setIsDue] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsDue(true), delay);
    return () => clearTimeout(timer);
  }, [delay]);

  if (whole) return <Whole {...props} />;
  if (!isDue) return <View style={{ height: height || chartHeight }} />;
  return scrollEnabled ? <Scrolling horizontal={horizontal}>{children}</Scrolling> : <View>{children}</View>;
}

/** The chart hears of the scrolling in steps of this length, and draws two of them ahead. */
const stride = 400;
/** Less than this hides no bar. */
const nearEnd = 16;

function Scrolling({ horizontal, children }: { horizontal: boolean; children: ReactNode }) {
  const { width, height } = useRoom();
  const [strides, setStrides] = useState(0);
  const [viewLength, setViewLength] = useState<number>();
  const length = viewLength ?? (horizontal ? width : height);
  const offset = useRef(0);
  const [contentLength, setContentLength] = useState(0);
  const [isAtEnd, setIsAtEnd] = useState(false);
  const inView = useCallback(() => ({ from: offset.current, to: offset.current + length }), [length]);
  const holder = useMemo(
    () => ({
      near: { horizontal, from: (strides - 2) * stride, to: (strides + 2) * stride + length },
      inView: horizontal ? inView : undefined,
    }),
    [horizontal, strides, length, inView],
  );

  function scrolled({ nativeEvent: { contentOffset } }: NativeSyntheticEvent<NativeScrollEvent>) {
    offset.current = horizontal ? contentOffset.x : contentOffset.y;
    setStrides(Math.round(offset.current / stride));
    setIsAtEnd(offset.current + length > contentLength - nearEnd);
  }
  return (
    <View style={styles.holder}>
      <ScrollView
        horizontal={horizontal}
        nestedScrollEnabled
        contentContainerStyle={styles.content}
        scrollEventThrottle={16}
        onLayout={({ nativeEvent: { layout } }) => setViewLength(horizontal ? layout.width : layout.height)}
        onContentSizeChange={(...size) => setContentLength(size[horizontal ? 0 : 1])}
        onScroll={scrolled}
      >
        <ChartHolderContext value={holder}>{children}</ChartHolderContext>
      </ScrollView>
      {horizontal && !isAtEnd && contentLength > length + nearEnd && (
        <View aria-hidden style={styles.more}>
          <Image source={arrow_right_blue} style={styles.arrow} />
        </View>
      )}
    </View>
  );
}

function Whole({ ref, onDrawn, children }: DelayChartProps) {
  const awaited = useRef(0);
  const [arrived, setArrived] = useState(0);
  const waitForChart = useCallback(() => {
    awaited.current++;
    return () => {
      awaited.current--;
      setArrived((count) => count + 1);
    };
  }, []);
  const tell = useEffectEvent(() => onDrawn?.());
  useEffect(() => {
    if (awaited.current === 0) tell();
  }, [arrived]);
  const holder = useMemo(() => ({ waitForChart }), [waitForChart]);
  return (
    <View ref={ref} collapsable={false} style={[styles.content, styles.whole]}>
      <ChartHolderContext value={holder}>{children}</ChartHolderContext>
    </View>
  );
}

const styles = StyleSheet.create({
  content: { minWidth: '100%', flexDirection: 'column' },
  holder: { flexGrow: 1, flexShrink: 1 },
  // Bars that are just as wide as the view would look like all there are.
  more: {
    position: 'absolute',
    right: 0,
    top: 0,
    width: 24,
    height: 24,
    borderRadius: 12,
    backgroundColor: colors.white,
    boxShadow: '0 1px 4px rgba(0, 14, 24, 0.25)',
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  arrow: { width: 14, height: 14 },
  whole: { alignSelf: 'flex-start', backgroundColor: colors.white },
});

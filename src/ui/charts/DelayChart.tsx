import { useCallback, useEffect, useEffectEvent, useMemo, useRef, useState, type ReactNode, type Ref } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { colors } from '@/ui/colors';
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

function Scrolling({ horizontal, children }: { horizontal: boolean; children: ReactNode }) {
  const { width, height } = useWindowDimensions();
  const [strides, setStrides] = useState(0);
  const [viewLength, setViewLength] = useState<number>();
  const length = viewLength ?? (horizontal ? width : height);
  const holder = useMemo(
    () => ({ near: { horizontal, from: (strides - 2) * stride, to: (strides + 2) * stride + length } }),
    [horizontal, strides, length],
  );
  return (
    <ScrollView
      horizontal={horizontal}
      nestedScrollEnabled
      contentContainerStyle={styles.content}
      scrollEventThrottle={16}
      onLayout={({ nativeEvent: { layout } }) => setViewLength(horizontal ? layout.width : layout.height)}
      onScroll={({ nativeEvent: { contentOffset } }) =>
        setStrides(Math.round((horizontal ? contentOffset.x : contentOffset.y) / stride))
      }
    >
      <ChartHolderContext value={holder}>{children}</ChartHolderContext>
    </ScrollView>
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
  whole: { alignSelf: 'flex-start', backgroundColor: colors.white },
});

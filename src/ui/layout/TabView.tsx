/*
 * Shows one of several pages and a bar to choose among them, which turns from fixed tabs into a
 * scrolling row when the names outnumber `flexCount`. `TabView` owns the state: the chosen index
 * and the indices visited so far. A press in `TabBar` comes back through `choose`, and the index
 * in force is reported by an effect, so the first page is reported on mount as well.
 */
import { useEffect, useEffectEvent, useState, type ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { ChipRow } from '@/ui/chips/ChipRow';
import { TabRowItem } from '@/ui/chips/TabRowItem';
import { useRoom } from './room';

interface TabViewProps {
  data: string[];
  renderScene: (index: number) => ReactNode;
  onIndexChanged?: (index: number) => void;
  /**
   * Read on the first render only; a later change doesn't move the view.
   */
  initialPage?: number;
  /** A page is taken down when its tab is left, and so starts afresh. */
  onlyCurrent?: boolean;
  /** How many tabs fit the bar before it scrolls. */
  flexCount?: number;
  tabbarRight?: () => ReactNode;
  /**
   * Not measured: it has to match what `tabbarRight` draws, or the fixed tabs won't fit beside it.
   */
  tabbarRightWidth?: number;
  tabbarContainerStyle?: StyleProp<ViewStyle>;
  titleViewStyle?: StyleProp<ViewStyle>;
  /**
   * Has an effect only in the scrolling bar, where a chip gets the width divided by `flexCount` -
   * 0.4: of 360 with four, 100.
   */
  needSetWidth?: boolean;
}

interface TabBarProps extends Omit<TabViewProps, 'renderScene' | 'onIndexChanged' | 'initialPage' | 'onlyCurrent'> {
  current: number;
  choose: (index: number) => void;
}

/** Pages under a tab bar. A page is built when its tab is first shown and keeps its state from then on. */
export function TabView({ data, renderScene, onIndexChanged, initialPage = 0, onlyCurrent, ...bar }: TabViewProps) {
  // Kept even while `data` is empty. With `initialPage` 2 and names that arrive later, page 2
  // stays current throughout and 0 is never reported in between.
  const [chosen, setCurrent] = useState(initialPage);
  // A tab may go while it is the chosen one.
  const current = data.length > 0 && chosen >= data.length ? 0 : chosen;
  const [visited, setVisited] = useState([initialPage]);

  // An effect event sees the newest callback without being a dependency, so a parent that passes a
  // new function on each render causes no further reports.
  const tell = useEffectEvent((index: number) => onIndexChanged?.(index));
  useEffect(() => void tell(current), [current]);

  function choose(index: number) {
    setCurrent(index);
    if (!visited.includes(index)) setVisited([...visited, index]);
  }
  return (
    <View style={styles.full}>
      <TabBar {...bar} data={data} current={current} choose={choose} />
      {data.map((_, index) => (
        <View key={index} style={index === current ? styles.full : styles.hidden}>
          {(index === current || (!onlyCurrent && visited.includes(index))) && renderScene(index)}
        </View>
      ))}
    </View>
  );
}

function TabBar({
  data,
  current,
  choose,
  flexCount = 4,
  tabbarRight,
  tabbarRightWidth = 0,
  tabbarContainerStyle,
  titleViewStyle,
  needSetWidth = false,
}: TabBarProps) {
  const { width } = useRoom();
  // For the fixed tabs alone: with a width of 400, 40 of it taken at the right, four tabs get 90
  // each.
  const tabWidth = (width - tabbarRightWidth) / flexCount;
  return (
    <View style={[styles.bar, tabbarContainerStyle]}>
      {data.length > flexCount ? (
        <ChipRow
          look="tab"
          items={data}
          nameOf={String}
          isSelected={(_, index) => index === current}
          onPress={(_, index) => choose(index)}
          chipWidth={needSetWidth ? width / (flexCount - 0.4) : undefined}
          style={styles.full}
        />
      ) : (
        <View style={[styles.titles, titleViewStyle]}>
          {data.map((name, index) => (
            <TabRowItem
              key={index}
              name={name}
              isSelected={index === current}
              onPress={() => choose(index)}
              containerStyle={[styles.tab, { width: tabWidth }]}
            />
          ))}
        </View>
      )}
      {tabbarRight?.()}
    </View>
  );
}

/**
 * `hidden` only takes a page out of the layout; it stays mounted, which is what preserves its
 * state.
 */
const styles = StyleSheet.create({
  full: { flex: 1 },
  hidden: { display: 'none' },
  bar: { height: 48, flexDirection: 'row', alignItems: 'center' },
  titles: { flex: 1, flexDirection: 'row' },
  tab: { flexGrow: 0, flexShrink: 0, flexBasis: 'auto', paddingHorizontal: 2 },
});

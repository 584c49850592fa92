import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { ListState, type ListStateProps } from '@/ui/lists/ListState';
import { BarPage, fittingBars } from './BarPage';
import { hasPoints } from './chartSettings';
import { DelayChart } from './DelayChart';

/** `query`: the reads that bring the bars. */
type NoDataProps = Partial<Pick<ListStateProps, 'query' | 'emptyTitle'>>;

export interface ChartBlockProps extends ComponentProps<typeof BarPage>, NoDataProps {
  delay?: number;
  /** For a capture: the bars come at once, and don't scroll. */
  whole?: boolean;
}

/** Bars that scroll sideways when there are many, or why there are none. */
export function ChartBlock({ delay = 0, whole, query, emptyTitle, ...bars }: ChartBlockProps) {
  if (!hasPoints(bars)) return <NoData query={query} emptyTitle={emptyTitle} />;
  if (whole) return <BarPage {...bars} />;
  return (
    <DelayChart delay={delay} scrollEnabled={bars.categories!.length > fittingBars}>
      <BarPage {...bars} />
    </DelayChart>
  );
}

/** `ListState` for a part of a page. */
export const NoData = ({ query = [], emptyTitle }: NoDataProps) => (
  <ListState query={query} emptyTitle={emptyTitle} style={styles.empty} />
);

const styles = StyleSheet.create({ empty: { paddingTop: 20, paddingBottom: 20 } });

/*
 * Draws a bar chart, or the state of its read when there are no series. Sideways scrolling is
 * switched on once there are more categories than `fittingBars`.
 */
import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { BarPage, fittingBars } from '@/ui/charts/BarPage';
import { DelayChart } from '@/ui/charts/DelayChart';
import { ListState, type ReadState } from '@/ui/lists/ListState';

type Bars = ComponentProps<typeof BarPage>;

interface ChartBlockProps extends Bars {
  /**
   * Must be there, since its length decides between chart and empty state.
   */
  series: NonNullable<Bars['series']>;
  categories: string[];
  delay?: number;
  /** The read that brings the bars. */
  query?: ReadState;
}

/** Bars that scroll sideways when there are many, or why there are none. */
export const ChartBlock = ({ delay = 0, query, ...bars }: ChartBlockProps) =>
  bars.series.length === 0 ? (
    <NoData query={query} />
  ) : (
    <DelayChart delay={delay} scrollEnabled={bars.categories.length > fittingBars}>
      <BarPage {...bars} />
    </DelayChart>
  );

/**
 * Without a query, ListState gets an empty list of reads.
 */
export const NoData = ({ query }: { query?: ReadState }) => <ListState query={query ?? []} style={styles.empty} />;

const styles = StyleSheet.create({ empty: { paddingTop: 24, paddingBottom: 24 } });

import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ChipGrid, type ChipGridProps } from '@/ui/chips/ChipGrid';
import type { ReadState } from '@/ui/lists/ListState';
import { ListStateLine } from '@/ui/lists/ListStateLine';
import { PopTitleItem } from './PopTitleItem';

export interface ChipSectionProps<Item> extends ChipGridProps<Item> {
  title: string;
  /** A red dot marks what must be chosen. */
  needDot?: boolean;
  /** Stands at the right of the title. */
  end?: ReactNode;
  /** The read that brings the items. */
  query?: ReadState;
  emptyText?: string;
}

/** A grid of choices under its title. */
export function ChipSection<Item extends { name?: string }>(props: ChipSectionProps<Item>) {
  const { title, needDot, end, query, emptyText, ...grid } = props;
  return (
    <View role="group" aria-label={title}>
      <View style={styles.head}>
        <PopTitleItem title={title} needDot={needDot} containerStyle={styles.title} />
        {end}
      </View>
      <ChipGrid {...grid} />
      {grid.items.length === 0 && <ListStateLine query={query} emptyText={emptyText} style={styles.state} />}
    </View>
  );
}

const styles = StyleSheet.create({
  head: { paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center', gap: 6 },
  title: { flex: 1, height: 48, alignItems: 'flex-start' },
  state: { paddingHorizontal: 16 },
});

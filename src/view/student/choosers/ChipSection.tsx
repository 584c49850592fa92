/*
 * Draws a titled group of chips of which at most one id is marked. It holds no state: the caller
 * passes the chosen id and decides in `onPress` what a tap means, such as clearing the choice.
 * With no items, a state line for `query` appears under the grid.
 */
import { StyleSheet, View } from 'react-native';
import type { Named } from '@/domain/account/user';
import { PopTitleItem } from '@/popup/rows/PopTitleItem';
import { ChipGrid } from '@/ui/chips/ChipGrid';
import { useColumnWidth } from '@/ui/layout/column';
import type { ReadState } from '@/ui/lists/ListState';
import { ListStateLine } from '@/ui/lists/ListStateLine';
import { pillInset } from '@/ui/rows/ChooseItem';

const looks = {
  grade: { title: '选择年级', rowCount: 3 },
  term: { title: '选择学期', rowCount: 2 },
  subject: { title: '选择学科', rowCount: 4 },
  edition: { title: '选择版本', rowCount: 3 },
};

export interface ChipSectionProps {
  kind: keyof typeof looks;
  items: Named[];
  /** The read that brings them, where nothing stands in for it. */
  query?: ReadState;
  /**
   * When it is undefined or matches no item, no chip is marked.
   */
  chosenId?: string;
  onPress: (id: string) => void;
}

/** One single choice of a sheet, under its title. */
export function ChipSection({ kind, items, query, chosenId, onPress }: ChipSectionProps) {
  const { title, rowCount } = looks[kind];
  // `useColumnWidth` is a hook called among the props below, so no early return may be put before
  // this one.
  return (
    <View role="group" aria-label={title}>
      <PopTitleItem title={title} containerStyle={styles.title} />
      <ChipGrid
        items={items}
        isSelected={({ id }) => id === chosenId}
        onPress={({ id }) => onPress(id)}
        maxWidth={useColumnWidth('form')}
        rowCount={rowCount}
      />
      {items.length === 0 && <ListStateLine query={query} style={styles.state} />}
    </View>
  );
}

/**
 * Both styles use the same left padding, so that the state line starts right under the title.
 */
const styles = StyleSheet.create({
  title: { height: 44, paddingLeft: pillInset + 5, alignItems: 'flex-start' },
  state: { paddingLeft: pillInset + 5 },
});

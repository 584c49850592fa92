/*
 * Lays out items as chips that wrap, three to a row unless told otherwise. It holds no selection
 * of its own: `isSelected` is asked about each item at each render, and a press hands item and
 * index back to the caller.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { ChooseItem, pillInset, solid } from '@/ui/rows/ChooseItem';

export interface ChipGridProps<Item> {
  items: Item[];
  isSelected: (item: Item, index: number) => boolean;
  onPress: (item: Item, index: number) => void;
  rowCount?: number;
  /**
   * The props of `solid` are spread last, so they win over the ones set before them.
   */
  isSolid?: boolean;
  /** Follows the last chip. */
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** Choices in a wrapping grid. */
export function ChipGrid<Item extends { name?: string }>(props: ChipGridProps<Item>) {
  // Chips are keyed by index, so any state inside a chip stays with its place when the items are
  // reordered.
  const { items, isSelected, onPress, rowCount = 3, isSolid, children, style } = props;
  return (
    <View style={[styles.grid, style]}>
      {items.map((item, index) => (
        <ChooseItem
          key={index}
          name={item.name}
          isSelected={isSelected(item, index)}
          onPress={() => onPress(item, index)}
          rowCount={rowCount}
          {...(isSolid && solid)}
        />
      ))}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { paddingHorizontal: 16 - pillInset, flexDirection: 'row', flexWrap: 'wrap' },
});

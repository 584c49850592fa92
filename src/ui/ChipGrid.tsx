/*
 * Lays out one `ChooseItem` per item and leaves the selection to the caller, so several can be
 * selected at once.
 */
import { StyleSheet, View } from 'react-native';
import { ChooseItem } from './ChooseItem';

interface ChipGridProps<Item> {
  items: Item[];
  isSelected: (item: Item, index: number) => boolean;
  onPress: (item: Item, index: number) => void;
  /**
   * Handed to each item, not set on the grid.
   */
  maxWidth: number;
  rowCount?: number;
  /**
   * Needed for items without a `name` field, which is what the default reads.
   */
  nameOf?: (item: Item) => string | undefined;
}

/** Choices in a wrapping grid. */
export const ChipGrid = <Item,>({
  items,
  isSelected,
  onPress,
  maxWidth,
  rowCount = 3,
  nameOf = (item) => (item as { name?: string }).name,
}: ChipGridProps<Item>) => (
  <View style={styles.grid}>
    {items.map((item, index) => (
      <ChooseItem
        key={index}
        name={nameOf(item)}
        isSelected={isSelected(item, index)}
        onPress={() => onPress(item, index)}
        maxWidth={maxWidth}
        rowCount={rowCount}
      />
    ))}
  </View>
);

const styles = StyleSheet.create({ grid: { flexDirection: 'row', flexWrap: 'wrap' } });

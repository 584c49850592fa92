import { StyleSheet, View } from 'react-native';
import { ChooseItem } from '@/ui/rows/ChooseItem';

interface ChipGridProps<Item extends { name?: string }> {
  items: Item[];
  isSelected: (item: Item, index: number) => boolean;
  onPress: (item: Item, index: number) => void;
  maxWidth: number;
  rowCount?: number;
}

/** Choices in a wrapping grid. */
export const ChipGrid = <Item extends { name?: string }>({
  items,
  isSelected,
  onPress,
  maxWidth,
  rowCount,
}: ChipGridProps<Item>) => (
  <View style={styles.grid}>
    {items.map((item, index) => (
      <ChooseItem
        key={index}
        name={item.name}
        isSelected={isSelected(item, index)}
        onPress={() => onPress(item, index)}
        maxWidth={maxWidth}
        rowCount={rowCount}
      />
    ))}
  </View>
);

const styles = StyleSheet.create({ grid: { flexDirection: 'row', flexWrap: 'wrap' } });

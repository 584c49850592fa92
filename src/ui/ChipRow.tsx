/*
 * Draws the items as chips in a horizontal scroller. The scroller's width is remembered when it is
 * laid out, and the layout of the first selected chip then moves the row so that this chip stands
 * in the middle.
 */
import { useRef, type ComponentType } from 'react';
import { ScrollView, StyleSheet, View, type LayoutRectangle, type StyleProp, type ViewStyle } from 'react-native';
import { ChooseRowItem } from './ChooseRowItem';

interface Chip {
  name?: string;
  isSelected?: boolean;
  onPress: () => void;
}

interface ChipRowProps<Item> {
  items: Item[];
  isSelected: (item: Item, index: number) => boolean;
  onPress: (item: Item, index: number) => void;
  /** `ChooseRowItem` or `EllipticalRowItem`. */
  Chip?: ComponentType<Chip>;
  nameOf?: (item: Item) => string | undefined;
  style?: StyleProp<ViewStyle>;
}

/** One line of choices that scrolls sideways and keeps the chosen one in view. */
export function ChipRow<Item>({
  items,
  isSelected,
  onPress,
  Chip = ChooseRowItem,
  nameOf = (item) => (item as { name?: string }).name,
  style,
}: ChipRowProps<Item>) {
  const scroll = useRef<ScrollView>(null);
  // A ref, since a new width needs no new drawing; 0 until the first layout.
  const width = useRef(0);
  // The first match only. With none it is -1, so no chip gets a layout handler and the row stays
  // put.
  const chosen = items.findIndex(isSelected);
  // In a row 200 wide, a chip 60 wide at 300 scrolls to 300 + 30 - 100 = 230. One at 10 would give
  // -60, which becomes 0.
  const show = ({ x, width: chipWidth }: LayoutRectangle) =>
    scroll.current?.scrollTo({ x: Math.max(0, x + chipWidth / 2 - width.current / 2), animated: false });
  return (
    <ScrollView
      ref={scroll}
      horizontal
      showsHorizontalScrollIndicator={false}
      style={[styles.row, style]}
      contentContainerStyle={styles.content}
      onLayout={({ nativeEvent }) => (width.current = nativeEvent.layout.width)}
    >
      {items.map((item, index) => (
        <View key={index} onLayout={index === chosen ? ({ nativeEvent }) => show(nativeEvent.layout) : undefined}>
          <Chip name={nameOf(item)} isSelected={isSelected(item, index)} onPress={() => onPress(item, index)} />
        </View>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  row: { flexGrow: 0, height: 48 },
  content: { paddingHorizontal: 10, alignItems: 'center' },
});

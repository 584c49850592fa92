import { useCallback, useEffect, useRef } from 'react';
import { ScrollView, StyleSheet, View, type LayoutRectangle, type StyleProp, type ViewStyle } from 'react-native';
import { ChooseRowItem } from './ChooseRowItem';

interface ChipRowProps<Item> {
  items: Item[];
  isSelected: (item: Item, index: number) => boolean;
  onPress: (item: Item, index: number) => void;
  nameOf?: (item: Item) => string | undefined;
  style?: StyleProp<ViewStyle>;
}

/** One line of choices that scrolls sideways and keeps the chosen one in view. */
export function ChipRow<Item>({
  items,
  isSelected,
  onPress,
  nameOf = (item) => (item as { name?: string }).name,
  style,
}: ChipRowProps<Item>) {
  const scroll = useRef<ScrollView>(null);
  const rowWidth = useRef(0);
  const chips = useRef<LayoutRectangle[]>([]);
  const chosen = items.findIndex(isSelected);
  const showChosen = useCallback(() => {
    const chip = chips.current[chosen];
    if (!chip || !rowWidth.current) return;
    scroll.current?.scrollTo({ x: Math.max(0, chip.x + chip.width / 2 - rowWidth.current / 2), animated: true });
  }, [chosen]);
  useEffect(showChosen, [showChosen]);
  return (
    <ScrollView
      ref={scroll}
      horizontal
      showsHorizontalScrollIndicator={false}
      style={[styles.row, style]}
      contentContainerStyle={styles.content}
      onLayout={({ nativeEvent }) => {
        rowWidth.current = nativeEvent.layout.width;
        showChosen();
      }}
    >
      {items.map((item, index) => (
        <View
          key={index}
          onLayout={({ nativeEvent }) => {
            chips.current[index] = nativeEvent.layout;
            if (index === chosen) showChosen();
          }}
        >
          <ChooseRowItem
            name={nameOf(item)}
            isSelected={isSelected(item, index)}
            onPress={() => onPress(item, index)}
          />
        </View>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  row: { flexGrow: 0, height: 48 },
  content: { paddingHorizontal: 10, alignItems: 'center' },
});

/*
 * Shows items as a sideways scrolling line of chips in one of several looks, and scrolls to the
 * chosen chip. The caller owns the selection; the row only finds the first item for which
 * `isSelected` holds. Each cell reports its width into `chips`, and `showChosen` adds these up to
 * find where the chosen chip begins. It runs again when the choice, the row's width or the
 * content's width changes, and when the chosen chip itself is measured. Until the widths it needs
 * are known, it does nothing.
 */
import { useCallback, useEffect, useRef, useState, type ReactNode } from 'react';
import { ScrollView, StyleSheet, View, type LayoutRectangle, type StyleProp, type ViewStyle } from 'react-native';
import { colors } from '@/ui/colors';
import { ChooseItem, solid } from '@/ui/rows/ChooseItem';
import { ChooseItem2 } from '@/ui/rows/ChooseItem2';
import { ChooseRowItem } from './ChooseRowItem';
import { DashedChip } from './DashedChip';
import { EllipticalRowItem } from './EllipticalRowItem';
import { TabRowItem } from './TabRowItem';

interface ChipProps {
  name?: string;
  isSelected: boolean;
  onPress: () => void;
}

/**
 * These components are made once, outside `ChipRow`: made anew at each render, they would be
 * remounted each time. The ones that need `styles` read it only when they render, because it is
 * declared further down.
 */
const looks = {
  box: ChooseRowItem,
  plainBox: (props: ChipProps) => <ChooseRowItem {...props} isHideTriangle />,
  choice: (props: ChipProps) => <ChooseItem {...props} containerStyle={styles.choiceCell} viewStyle={styles.choice} />,
  solid: (props: ChipProps) => (
    <ChooseItem {...props} {...solid} containerStyle={styles.choiceCell} viewStyle={styles.choice} />
  ),
  square: (props: ChipProps) => <ChooseItem2 {...props} containerStyle={styles.square} />,
  dashed: DashedChip,
  pill: EllipticalRowItem,
  tab: (props: ChipProps) => <TabRowItem {...props} containerStyle={styles.tab} />,
};

interface ChipRowProps<Item> {
  items: Item[];
  isSelected: (item: Item, index: number) => boolean;
  onPress: (item: Item, index: number) => void;
  nameOf?: (item: Item) => string | undefined;
  /** Marks a chip with a red dot. */
  hasDot?: (item: Item) => boolean | undefined;
  look?: keyof typeof looks;
  /** Of each chip, in place of what its name needs. */
  chipWidth?: number;
  /** Where the row brings the chosen chip. */
  chosenAt?: 'centre' | 'start';
  /** A button that stays at the right end while there are items. */
  end?: ReactNode;
  /** 'overflow': only while the chips don't fit. */
  endShown?: 'always' | 'overflow';
  style?: StyleProp<ViewStyle>;
}

/** One line of choices that scrolls sideways and keeps the chosen one in view. */
export function ChipRow<Item>({
  items,
  isSelected,
  onPress,
  nameOf = (item) => (item as { name?: string }).name,
  hasDot,
  look = 'box',
  chipWidth,
  chosenAt = 'centre',
  end,
  endShown = 'always',
  style,
}: ChipRowProps<Item>) {
  const scroll = useRef<ScrollView>(null);
  // Widths by index, in a ref because a new width needs no render by itself.
  const chips = useRef<number[]>([]);
  const [rowWidth, setRowWidth] = useState(0);
  const [contentWidth, setContentWidth] = useState(0);
  // -1 when nothing is chosen; no width is found for it, so the row stays where it is.
  const chosen = items.findIndex(isSelected);

  // By widths: a browser doesn't report a chip that has only been pushed aside.
  const showChosen = useCallback(() => {
    const width = chips.current[chosen];
    if (!width || !rowWidth) return;
    const start = chips.current.slice(0, chosen).reduce((sum, each) => sum + each, margin);
    // With widths 60, 80 and 100 and the third chosen, `start` is 10 + 60 + 80 = 150. In a row 200
    // wide, 'centre' scrolls to 150 + 50 - 100 = 100 and 'start' to 140.
    const x = chosenAt === 'start' ? start - margin : start + width / 2 - rowWidth / 2;
    scroll.current?.scrollTo({ x: Math.max(0, x), animated: true });
  }, [chosen, chosenAt, rowWidth]);
  // `contentWidth` is there for its change alone: when an earlier chip grows, the chosen one moves
  // without being measured again.
  useEffect(showChosen, [showChosen, contentWidth]);

  function measured(index: number, { width }: LayoutRectangle) {
    chips.current[index] = width;
    if (index === chosen) showChosen();
  }

  const Chip = looks[look];
  // The row's width is that of the outer view, so showing `end` doesn't alter it and can't switch
  // itself off again. The 1 allows for fractions of a pixel.
  const overflows = rowWidth > 0 && contentWidth > rowWidth + 1;
  return (
    <View style={[styles.row, style]} onLayout={({ nativeEvent }) => setRowWidth(nativeEvent.layout.width)}>
      <ScrollView
        ref={scroll}
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.content}
        onContentSizeChange={setContentWidth}
      >
        {items.map((item, index) => (
          <View
            key={index}
            style={[styles.cell, { width: chipWidth }]}
            onLayout={({ nativeEvent }) => measured(index, nativeEvent.layout)}
          >
            <Chip name={nameOf(item)} isSelected={isSelected(item, index)} onPress={() => onPress(item, index)} />
            {hasDot?.(item) && <View style={styles.dot} />}
          </View>
        ))}
      </ScrollView>
      {items.length > 0 && (endShown === 'always' || overflows) && end}
    </View>
  );
}

/**
 * Both the padding before the first chip and the start of the sum in `showChosen`; the two have to
 * stay equal.
 */
const margin = 10;

const styles = StyleSheet.create({
  row: { height: 48, flexDirection: 'row' },
  content: { paddingHorizontal: margin },
  cell: { justifyContent: 'center' },
  dot: {
    position: 'absolute',
    top: 7,
    right: 6,
    width: 10,
    height: 10,
    borderRadius: 5,
    backgroundColor: colors.danger,
  },
  tab: { flexBasis: 'auto' },
  choiceCell: { paddingHorizontal: 6 },
  choice: { minWidth: 68, paddingHorizontal: 12 },
  square: { minWidth: 70, paddingHorizontal: 4 },
});

import { StyleSheet, Text, View } from 'react-native';
import type { Named } from '@/domain/account/user';
import { PopTitleItem } from '@/popup/rows/PopTitleItem';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { ChipGrid } from '@/ui/chips/ChipGrid';
import { colors } from '@/ui/colors';
import { pillInset } from '@/ui/rows/ChooseItem';

interface FoldedChipsProps {
  title: string;
  items: Pick<Named, 'name'>[];
  /** Place of the chosen one; -1 for none. */
  chosen: number;
  /** Gets -1 when the chosen one is pressed again. */
  choose: (index: number) => void;
  rowCount: number;
  maxWidth: number;
  /** Whether all rows are shown or only the first; absent: there is only one. */
  isOpen?: boolean;
  setOpen?: (isOpen: boolean) => void;
}

/** One choice of a grid that can be folded to its first row. */
export function FoldedChips({
  title,
  items,
  chosen,
  choose,
  rowCount,
  maxWidth,
  isOpen = true,
  setOpen,
}: FoldedChipsProps) {
  return (
    <>
      <View style={styles.bar}>
        <PopTitleItem title={title} containerStyle={styles.title} />
        {setOpen && items.length > rowCount && (
          <TouchableWithoutFeedback onPress={() => setOpen(!isOpen)} wait={0} accessibilityState={{ expanded: isOpen }}>
            <View style={styles.link}>
              <Text style={styles.linkText}>{isOpen ? '收起' : '全部'}</Text>
            </View>
          </TouchableWithoutFeedback>
        )}
      </View>
      <ChipGrid
        items={isOpen ? items : items.slice(0, rowCount)}
        isSelected={(_, index) => index === chosen}
        onPress={(_, index) => choose(index === chosen ? -1 : index)}
        rowCount={rowCount}
        maxWidth={maxWidth}
      />
    </>
  );
}

const styles = StyleSheet.create({
  bar: { height: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: { paddingLeft: pillInset, alignItems: 'flex-start' },
  link: { height: '100%', paddingHorizontal: 16, justifyContent: 'center' },
  linkText: { fontSize: 14, color: colors.primary },
});

import { StyleSheet } from 'react-native';
import { ChipSection, type ChipSectionProps } from '@/popup/rows/ChipSection';
import { TextButton } from '@/ui/buttons/TextButton';

interface FoldedChipsProps extends Pick<ChipSectionProps<{ name: string }>, 'title' | 'items' | 'query' | 'emptyText'> {
  /** Place of the chosen one; -1 for none. */
  chosen: number;
  /** Gets -1 when the chosen one is pressed again. */
  choose: (index: number) => void;
  rowCount: number;
  /** Whether all rows are shown or only the first; absent: there is only one. */
  isOpen?: boolean;
  setOpen?: (isOpen: boolean) => void;
}

/** One choice of a grid that can be folded to its first row. */
export function FoldedChips({ items, chosen, choose, isOpen = true, setOpen, ...section }: FoldedChipsProps) {
  const fold = setOpen && items.length > section.rowCount && (
    <TextButton title={isOpen ? '收起' : '全部'} wait={0} onPress={() => setOpen(!isOpen)} style={styles.fold} />
  );
  return (
    <ChipSection
      {...section}
      end={fold}
      items={isOpen ? items : items.slice(0, section.rowCount)}
      isSelected={(_, index) => index === chosen}
      onPress={(_, index) => choose(index === chosen ? -1 : index)}
    />
  );
}

const styles = StyleSheet.create({ fold: { height: 44, paddingLeft: 24 } });

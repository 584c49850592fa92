import { StyleSheet } from 'react-native';
import { colors } from '@/ui/colors';
import { ChooseItem2 } from '@/ui/rows/ChooseItem2';

interface FilterChipProps {
  name: string;
  isSelected: boolean;
  disabled?: boolean;
  /** So many go into a row; a long name takes the room it needs. */
  rowCount: number;
  onPress: () => void;
}

export const FilterChip = ({ rowCount, ...chip }: FilterChipProps) => (
  <ChooseItem2
    {...chip}
    containerStyle={[styles.cell, { minWidth: `${100 / rowCount}%` }]}
    textStyle={[styles.name, chip.disabled && styles.disabled]}
  />
);

const styles = StyleSheet.create({
  cell: { maxWidth: '100%', paddingHorizontal: 4 },
  name: { paddingHorizontal: 6 },
  disabled: { color: colors.placeholder },
});

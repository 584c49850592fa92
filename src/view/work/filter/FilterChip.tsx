import { StyleSheet } from 'react-native';
import { colors } from '@/ui/colors';
import { ChooseItem2 } from '@/ui/rows/ChooseItem2';

interface FilterChipProps {
  name: string;
  isSelected: boolean;
  disabled?: boolean;
  rowCount: number;
  onPress: () => void;
}

export const FilterChip = ({ rowCount, ...chip }: FilterChipProps) => (
  <ChooseItem2
    {...chip}
    containerStyle={[styles.cell, { width: `${100 / rowCount}%` }]}
    textStyle={chip.disabled && styles.disabled}
  />
);

const styles = StyleSheet.create({ cell: { paddingHorizontal: 4 }, disabled: { color: colors.placeholder } });

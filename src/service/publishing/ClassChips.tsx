/*
 * Lays classes out as a grid of chips, marks those whose id is in `chosen`, and passes on the id
 * of a tapped one; the choice itself stays with the caller.
 */
import { StyleSheet } from 'react-native';
import type { Named } from '@/domain/account/user';
import { ChipGrid } from '@/ui/chips/ChipGrid';

interface ClassChipsProps {
  classes: Named[];
  chosen: string[];
  onPress: (classId: string) => void;
  rowCount: number;
}

export const ClassChips = ({ classes, chosen, onPress, rowCount }: ClassChipsProps) => (
  <ChipGrid
    isSolid
    items={classes}
    isSelected={({ id }) => chosen.includes(id)}
    onPress={({ id }) => onPress(id)}
    rowCount={rowCount}
    style={styles.grid}
  />
);

const styles = StyleSheet.create({ grid: { paddingBottom: 8 } });

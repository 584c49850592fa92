import { StyleSheet, View } from 'react-native';
import type { Named } from '@/domain/account/user';
import { colors } from '@/ui/colors';
import { ChooseItem } from '@/ui/rows/ChooseItem';

interface ClassChipsProps {
  classes: Named[];
  chosen: string[];
  onPress: (classId: string) => void;
  rowCount: number;
}

export const ClassChips = ({ classes, chosen, onPress, rowCount }: ClassChipsProps) => (
  <View style={styles.grid}>
    {classes.map(({ id, name }) => (
      <ChooseItem
        key={id}
        name={name}
        isSelected={chosen.includes(id)}
        onPress={() => onPress(id)}
        selectBackColor={colors.primary}
        selectTextColor={colors.white}
        containerStyle={[styles.cell, { width: `${100 / rowCount}%` }]}
      />
    ))}
  </View>
);

const styles = StyleSheet.create({
  grid: { paddingHorizontal: 12, paddingBottom: 8, flexDirection: 'row', flexWrap: 'wrap' },
  cell: { paddingHorizontal: 4 },
});

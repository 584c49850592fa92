/*
 * Draws classes as a row of chips; the chosen one is matched by identity, so it must be an object
 * out of the same list.
 */
import { StyleSheet } from 'react-native';
import { ChipRow } from '@/ui/chips/ChipRow';
import type { useLearnClass } from './useLearnClass';

export const LearnClassList = ({ classes, chosen, choose }: ReturnType<typeof useLearnClass>) => (
  <ChipRow
    look="plainBox"
    items={classes}
    isSelected={(each) => each === chosen}
    onPress={({ id }) => choose(id)}
    style={styles.row}
  />
);

const styles = StyleSheet.create({ row: { marginHorizontal: -15 } });

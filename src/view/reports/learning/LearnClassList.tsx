import { useState } from 'react';
import { StyleSheet } from 'react-native';
import type { OrganClass } from '@/domain/classes/organClass';
import { useSelector } from '@/store/store';
import { ChipRow } from '@/ui/chips/ChipRow';

/** One of `classes`: at first the one that the report's selection begins with, else the first. */
export function useLearnClass(classes: OrganClass[]) {
  const preferred = useSelector(({ learnReport }) => learnReport.classList[0]?.id);
  const [id, choose] = useState(preferred);
  return { classes, chosen: classes.find((each) => each.id === id) ?? classes[0], choose };
}
export type LearnClassChoice = ReturnType<typeof useLearnClass>;

export const LearnClassList = ({ classes, chosen, choose }: LearnClassChoice) => (
  <ChipRow
    look="plainBox"
    items={classes}
    isSelected={(each) => each === chosen}
    onPress={({ id }) => choose(id)}
    style={styles.row}
  />
);

const styles = StyleSheet.create({ row: { marginHorizontal: -15 } });

/*
 * Lays out up to three buttons in a row of equal slots, with empty slots first so that the buttons
 * end at the right edge.
 */
import { StyleSheet, View, type ImageSourcePropType } from 'react-native';
import { TextButton } from '@/ui/buttons/TextButton';
import { colors } from '@/ui/colors';

interface WorkFun {
  name: string;
  icon?: ImageSourcePropType;
  onPress: () => void;
}

/**
 * With one button there are two empty slots before it. More than three buttons get no empty slot,
 * and all share the width.
 */
const slots = 3;

/** The function buttons of a work's card: they fill the row's three places from the right. */
export const WorkFunRow = ({ funs }: { funs: WorkFun[] }) => (
  <View style={styles.row}>
    {Array.from({ length: slots - funs.length }, (_, index) => (
      <View key={index} style={styles.slot} />
    ))}
    {funs.map(({ name, icon, onPress }, index) => (
      <TextButton
        key={name}
        title={name}
        icon={icon}
        color={colors.secondary}
        onPress={onPress}
        style={[styles.slot, { justifyContent: placeOf(index, funs.length) }]}
      />
    ))}
  </View>
);

function placeOf(index: number, count: number) {
  // Three buttons stand at the start, centre and end of their slots, and two are both centred. A
  // single button is first and last at once; as the last is tested before the first, it goes to
  // the right end.
  if (count === 2) return 'center';
  if (index === count - 1) return 'flex-end';
  return index === 0 ? 'flex-start' : 'center';
}

const styles = StyleSheet.create({ row: { height: 44, flexDirection: 'row' }, slot: { flex: 1 } });

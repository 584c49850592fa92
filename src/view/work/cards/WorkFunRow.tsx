import { Image, StyleSheet, Text, View, type ImageSourcePropType } from 'react-native';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';

interface WorkFun {
  name: string;
  icon?: ImageSourcePropType;
  onPress: () => void;
}

const slots = 3;

/** The function buttons of a work's card: they fill the row's three places from the right. */
export const WorkFunRow = ({ funs }: { funs: WorkFun[] }) => (
  <View style={styles.row}>
    {Array.from({ length: slots - funs.length }, (_, index) => (
      <View key={index} style={styles.slot} />
    ))}
    {funs.map(({ name, icon, onPress }, index) => (
      <TouchableWithoutFeedback key={name} onPress={onPress}>
        <View style={[styles.slot, { justifyContent: placeOf(index, funs.length) }]}>
          {!!icon && <Image source={icon} style={styles.icon} />}
          <Text style={styles.name}>{name}</Text>
        </View>
      </TouchableWithoutFeedback>
    ))}
  </View>
);

function placeOf(index: number, count: number) {
  if (count === 2) return 'center';
  if (index === count - 1) return 'flex-end';
  return index === 0 ? 'flex-start' : 'center';
}

const styles = StyleSheet.create({
  row: { height: 44, flexDirection: 'row' },
  slot: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 6 },
  icon: { width: 18, height: 18 },
  name: { fontSize: 14, color: colors.secondary },
});

/*
 * Draws one pressable white row: an optional icon, a name with an optional note under it, and an
 * arrow at the end. It keeps no state; what a press does is up to the caller.
 */
import { Image, StyleSheet, Text, View, type ImageSourcePropType } from 'react-native';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { arrow_right } from '@/ui/images';

interface ItemRowProps {
  name?: string;
  icon?: ImageSourcePropType;
  /**
   * An empty note is left out like a missing one. The `!!` matters, as a bare empty string must
   * not stand directly in a `View`.
   */
  note?: string;
  onPress: () => void;
}

/** A notebook, a linked work or a file, which a press opens. */
export const ItemRow = ({ name, icon, note, onPress }: ItemRowProps) => (
  <TouchableWithoutFeedback onPress={onPress}>
    <View style={styles.row}>
      {icon && <Image source={icon} resizeMode="contain" style={styles.icon} />}
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
        {!!note && <Text style={styles.note}>{note}</Text>}
      </View>
      <Image source={arrow_right} resizeMode="contain" style={styles.arrow} />
    </View>
  </TouchableWithoutFeedback>
);

/**
 * An icon row is 60 high, 36 plus 12 of padding twice; `minHeight` is for rows with a name alone.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: 56,
    padding: 12,
    gap: 12,
    borderRadius: 10,
    backgroundColor: colors.white,
    flexDirection: 'row',
    alignItems: 'center',
  },
  icon: { width: 36, height: 36 },
  texts: { flex: 1, gap: 6 },
  name: { fontSize: 16, fontWeight: 'bold', color: colors.text },
  note: { fontSize: 13, color: colors.secondary },
  arrow: { width: 14, height: 14 },
});

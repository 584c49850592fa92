/*
 * Shows a name and a small arrow as one touch target and reports a press to its holder. It keeps
 * no state: isSelected picks the arrow image, the tint and the state told to screen readers, so
 * the holder must change it after a press.
 */
import { Image, StyleSheet, Text, View } from 'react-native';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { arrow_images } from '@/ui/images';

interface ArrowItemProps {
  name?: string;
  /** The list under it is open. */
  isSelected?: boolean;
  onPress: () => void;
}

/** The label of a drop-down list. */
export const ArrowItem = ({ name, isSelected, onPress }: ArrowItemProps) => (
  <TouchableWithoutFeedback onPress={() => onPress()} accessibilityState={{ expanded: isSelected === true }}>
    <View style={styles.box}>
      <Text style={styles.name} numberOfLines={1}>
        {name}
      </Text>
      <Image
        source={arrow_images[isSelected ? 1 : 0]}
        style={styles.arrow}
        tintColor={isSelected ? colors.primary : undefined}
      />
    </View>
  </TouchableWithoutFeedback>
);

/**
 * The name may shrink and is cut to one line, so a long one gives way and the arrow keeps its
 * room.
 */
const styles = StyleSheet.create({
  box: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  name: { flexShrink: 1, fontSize: 14, color: colors.text },
  arrow: { marginLeft: 8, width: 7.5, height: 4.5 },
});

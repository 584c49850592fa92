/*
 * Shows one title as a touch target and, when selected, marks it with a tint, a coloured title and
 * a short bar at its left edge. It keeps no state, so the holder decides which entry is marked and
 * changes that after onPress.
 */
import { StyleSheet, Text, View } from 'react-native';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';

interface LeftTitleItemProps {
  title?: string;
  isSelected?: boolean;
  onPress: () => void;
}

/** An entry of the index at the left of a filter. */
export const LeftTitleItem = ({ title, isSelected = false, onPress }: LeftTitleItemProps) => (
  <TouchableWithoutFeedback accessibilityState={{ selected: isSelected }} onPress={() => onPress()}>
    <View style={[styles.row, isSelected && styles.marked]}>
      {isSelected && <View style={styles.bar} />}
      <Text style={[styles.title, isSelected && styles.markedTitle]}>{title}</Text>
    </View>
  </TouchableWithoutFeedback>
);

/**
 * The bar is taken out of the layout, so the title stays centred and does not shift when the mark
 * comes or goes.
 */
const styles = StyleSheet.create({
  row: { height: 45, justifyContent: 'center', backgroundColor: colors.white },
  marked: { backgroundColor: colors.tint },
  bar: { position: 'absolute', left: 0, width: 3, height: 16, borderRadius: 2, backgroundColor: colors.primary },
  title: { fontSize: 14, color: colors.text, textAlign: 'center' },
  markedTitle: { color: colors.primary },
});

/*
 * Draws a chip of fixed size whose dashed border and title take the primary colour while it is
 * selected. It keeps no state: the selection comes in as a prop, and a tap just calls `onPress`.
 */
import { StyleSheet, Text, View } from 'react-native';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';

interface DashedChipProps {
  /**
   * Cut to one line, since the box stays 75 points wide however long this is.
   */
  name?: string;
  isSelected: boolean;
  onPress: () => void;
}

/** A question in a row of questions. */
export const DashedChip = ({ name, isSelected, onPress }: DashedChipProps) => (
  <TouchableWithoutFeedback onPress={() => onPress()} accessibilityState={{ selected: isSelected }}>
    <View style={[styles.box, isSelected && styles.selectedBox]}>
      <Text numberOfLines={1} style={[styles.name, isSelected && styles.selectedName]}>
        {name}
      </Text>
    </View>
  </TouchableWithoutFeedback>
);

/**
 * The selected styles change colours alone, so a row keeps its layout when the selection moves.
 */
const styles = StyleSheet.create({
  box: {
    width: 75,
    height: 30,
    marginHorizontal: 5,
    borderWidth: 1,
    borderRadius: 3,
    borderStyle: 'dashed',
    borderColor: colors.placeholder,
    justifyContent: 'center',
  },
  selectedBox: { borderColor: colors.primary },
  name: { fontSize: 14, color: colors.text, textAlign: 'center' },
  selectedName: { color: colors.primary },
});

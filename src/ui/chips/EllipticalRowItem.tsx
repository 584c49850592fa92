/*
 * Draws a pill as wide as its title and padding, centred in a cell that takes the full height of
 * its parent, so the area for taps is higher than the pill. The selection comes from the parent,
 * and the measured pill goes back to it through `onLayout`.
 */
import {
  StyleSheet,
  Text,
  View,
  type LayoutRectangle,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';

interface EllipticalRowItemProps {
  name?: string;
  isSelected?: boolean;
  onPress: () => void;
  /**
   * Measured within the cell, so `x` doesn't tell where the pill stands in the row.
   */
  onLayout?: (pill: LayoutRectangle) => void;
  /** Of the pill. */
  containerStyle?: StyleProp<ViewStyle>;
  /**
   * Applied last: a colour in it also replaces the white of a selected title.
   */
  textStyle?: StyleProp<TextStyle>;
}

export const EllipticalRowItem = ({
  name,
  isSelected = false,
  onPress,
  onLayout,
  containerStyle,
  textStyle,
}: EllipticalRowItemProps) => (
  <TouchableWithoutFeedback onPress={() => onPress()} accessibilityState={{ selected: isSelected }}>
    <View style={styles.cell}>
      <View
        style={[styles.pill, isSelected && styles.selected, containerStyle]}
        onLayout={({ nativeEvent }) => onLayout?.(nativeEvent.layout)}
      >
        <Text style={[styles.name, isSelected && styles.selectedName, textStyle]}>{name}</Text>
      </View>
    </View>
  </TouchableWithoutFeedback>
);

/**
 * A radius of 30 exceeds half the height of 28, which makes the ends fully round.
 */
const styles = StyleSheet.create({
  cell: { height: '100%', marginHorizontal: 8, justifyContent: 'center' },
  pill: { height: 28, paddingHorizontal: 16, borderRadius: 30, backgroundColor: colors.line, justifyContent: 'center' },
  selected: { backgroundColor: '#319BFF' },
  name: { fontSize: 14, color: colors.text },
  selectedName: { color: colors.white },
});

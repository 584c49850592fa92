/*
 * Draws one choice as a radio picture beside its title and tells screen readers whether it is
 * selected. It keeps no state: the caller passes `isSelected`, and has to change it after
 * `onPress` for the picture to change.
 */
import { Image, StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { choose_buttons } from '@/ui/images';

interface PopChoiseItemProps {
  title?: string;
  isSelected?: boolean;
  /** Only its look: the caller ignores the presses. */
  disabled?: boolean;
  /**
   * Called for a disabled choice too, and without the press event.
   */
  onPress?: () => void;
  /**
   * Applied after the row's own style, so it can replace the height of 100%.
   */
  containerStyle?: StyleProp<ViewStyle>;
}

/** One choice of a radio group in a popup. */
export const PopChoiseItem = ({ title, isSelected = false, disabled, onPress, containerStyle }: PopChoiseItemProps) => (
  <TouchableWithoutFeedback onPress={() => onPress?.()} accessibilityState={{ selected: isSelected }}>
    <View style={[styles.row, containerStyle]}>
      <Image source={choose_buttons[isSelected ? 1 : 0]} style={styles.radio} />
      <Text style={[styles.title, disabled && styles.disabled]}>{title}</Text>
    </View>
  </TouchableWithoutFeedback>
);

const styles = StyleSheet.create({
  row: { height: '100%', flexDirection: 'row', alignItems: 'center' },
  radio: { width: 15, height: 15 },
  title: { marginLeft: 8, fontSize: 16, color: colors.text },
  disabled: { color: colors.placeholder },
});

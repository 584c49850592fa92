/*
 * A pressable pill that shows the picked value, or the placeholder in its own colour, beside an
 * arrow; picking is left to onPress.
 */
import { Image, StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { arrow_images } from '@/ui/images';
import { fieldStyles } from './fieldStyles';

/**
 * An empty value is treated like an absent one, since both the text and its colour test for
 * truthiness.
 */
interface ChoiceBoxProps {
  /** What was chosen; absent: nothing yet. */
  value?: string;
  placeholder: string;
  onPress: () => void;
  /**
   * Applied after the shared box style, so it wins where both set a property.
   */
  containerStyle?: StyleProp<ViewStyle>;
}

/** A field whose value is picked from a sheet. */
export const ChoiceBox = ({ value, placeholder, onPress, containerStyle }: ChoiceBoxProps) => (
  <TouchableWithoutFeedback onPress={onPress}>
    <View style={[fieldStyles.box, containerStyle]}>
      <Text numberOfLines={1} style={[styles.value, !value && styles.placeholder]}>
        {value || placeholder}
      </Text>
      <Image source={arrow_images[0]} style={styles.arrow} />
    </View>
  </TouchableWithoutFeedback>
);

const styles = StyleSheet.create({
  value: { flex: 1, fontSize: 16, color: colors.text },
  placeholder: { color: colors.placeholder },
  arrow: { marginHorizontal: 8, width: 10, height: 6 },
});

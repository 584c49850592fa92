/*
 * Lays out a title with an optional image on either side as one tap target. The label and `wait`
 * are not read here but passed on to the touchable; an undefined `wait` gets the default there.
 * The handler is called without the press event, so a function with optional parameters can be
 * given directly.
 */
import { Image, StyleSheet, Text, View, type ImageSourcePropType, type StyleProp, type ViewStyle } from 'react-native';
import { colors } from '@/ui/colors';
import { TouchableWithoutFeedback } from './touchables';

interface TextButtonProps {
  title: string;
  /** Before the title. */
  icon?: ImageSourcePropType;
  /** After the title. */
  arrow?: ImageSourcePropType;
  color?: string;
  /** For a title that stands in every row. */
  accessibilityLabel?: string;
  /** See `withDebouncedTouchable`. */
  wait?: number;
  /**
   * Goes to the row around the title and images; of the text only the colour can be changed.
   */
  style?: StyleProp<ViewStyle>;
  onPress: () => void;
}

/** A few words to tap. */
export const TextButton = ({
  title,
  icon,
  arrow,
  color = colors.primary,
  style,
  onPress,
  ...target
}: TextButtonProps) => (
  <TouchableWithoutFeedback {...target} onPress={() => onPress()}>
    <View style={[styles.target, style]}>
      {!!icon && <Image source={icon} resizeMode="contain" style={styles.icon} />}
      <Text style={[styles.title, { color }]}>{title}</Text>
      {!!arrow && <Image source={arrow} resizeMode="contain" style={styles.arrow} />}
    </View>
  </TouchableWithoutFeedback>
);

const styles = StyleSheet.create({
  target: { minHeight: 32, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4 },
  icon: { width: 17, height: 17 },
  title: { fontSize: 14 },
  arrow: { width: 12, height: 12 },
});

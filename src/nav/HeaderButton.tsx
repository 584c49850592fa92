/*
 * Draws a pressable text with an optional icon behind it, handing `onPress` and `wait` unchanged
 * to the touchable. The text ignores the system's font scale, so that it keeps to the fixed height
 * of the row.
 */
import { Image, StyleSheet, Text, View, type ImageSourcePropType, type StyleProp, type TextStyle } from 'react-native';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';

interface HeaderButtonProps {
  title: string;
  /** After the title. */
  icon?: ImageSourcePropType;
  titleStyle?: StyleProp<TextStyle>;
  /** 0: every press counts, however quick. */
  wait?: number;
  onPress: () => void;
}

/** A text at the right of a screen's header. */
export const HeaderButton = ({ title, icon, titleStyle, wait, onPress }: HeaderButtonProps) => (
  <TouchableWithoutFeedback wait={wait} onPress={onPress}>
    <View style={styles.button}>
      <Text allowFontScaling={false} style={[styles.title, titleStyle]}>
        {title}
      </Text>
      {icon && <Image source={icon} resizeMode="contain" style={styles.icon} />}
    </View>
  </TouchableWithoutFeedback>
);

/**
 * Height and padding belong to the view inside the touchable, so presses beside the text count
 * too. `gap` takes no room without an icon.
 */
const styles = StyleSheet.create({
  button: { height: 44, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center', gap: 4 },
  icon: { width: 18, height: 18 },
  title: { fontSize: 16, color: colors.primary },
});

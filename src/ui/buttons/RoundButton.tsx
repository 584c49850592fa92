/*
 * Draws a tappable disc with either an image or the caller's children on it. The background styles
 * are layered: the plain one only without an icon, then the one for `isOn`, then the caller's
 * style, each overriding those before it.
 */
import type { ReactNode } from 'react';
import { Image, StyleSheet, View, type ImageSourcePropType, type StyleProp, type ViewStyle } from 'react-native';
import { colors } from '@/ui/colors';
import { TouchableWithoutFeedback } from './touchables';

export interface RoundButtonProps {
  label: string;
  onPress: () => void;
  /** A whole disc; without one the children stand on a plain disc. */
  icon?: ImageSourcePropType;
  isOn?: boolean;
  /**
   * These win over `icon`: with both given the image is not drawn, and the plain background is
   * missing too. Null counts as not given.
   */
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** A small disc that stands over a page. */
export const RoundButton = ({ label, onPress, icon, isOn, children, style }: RoundButtonProps) => (
  <TouchableWithoutFeedback accessibilityLabel={label} onPress={() => onPress()}>
    <View style={[styles.disc, !icon && styles.plain, isOn && styles.on, style]}>
      {children ?? <Image source={icon} style={styles.disc} />}
    </View>
  </TouchableWithoutFeedback>
);

const styles = StyleSheet.create({
  disc: { width: 29, height: 29, borderRadius: 15, alignItems: 'center', justifyContent: 'center' },
  plain: { backgroundColor: '#737373' },
  on: { backgroundColor: colors.primary },
});

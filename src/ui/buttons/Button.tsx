/*
 * Draws the pill-shaped button that `ButtonRow` and `FootButton` build on. A look supplies one
 * colour for icon, title and spinner, and the rest of it styles the pill; a disabled button
 * ignores its look.
 */
import type { ReactNode } from 'react';
import {
  Image,
  StyleSheet,
  Text,
  View,
  type ImageSourcePropType,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { colors } from '@/ui/colors';
import { LoadingImage } from '@/ui/pictures/LoadingImage';
import { TouchableWithoutFeedback } from './touchables';

/**
 * `ButtonProps` takes the permitted names from these keys, so an entry added here can be used at
 * once.
 */
const looks = {
  filled: { color: colors.white, backgroundColor: colors.primary },
  tinted: { color: colors.primary, backgroundColor: colors.tint },
  outlined: { color: colors.primary, backgroundColor: colors.white, borderWidth: 1, borderColor: colors.primary },
  /** A way out, not a step forward. */
  muted: { color: colors.text, backgroundColor: colors.disabled },
  danger: { color: colors.danger, backgroundColor: colors.white, borderWidth: 1, borderColor: colors.danger },
};
const disabledLook = { color: colors.secondary, backgroundColor: colors.disabled };

export interface ButtonProps {
  title?: string;
  /** Goes on where the title ends. */
  suffix?: ReactNode;
  /** Before the title. */
  icon?: ImageSourcePropType;
  look?: keyof typeof looks;
  /**
   * Left out, it means disabled; this is why the wrappers set it before spreading their props.
   */
  enabled?: boolean;
  /** Shows a spinner in place of the title; the button can still be pressed. */
  loading?: boolean;
  onPress?: () => void;
  /**
   * Applied last, so it can override the pill's size and the look's ground.
   */
  containStyle?: StyleProp<ViewStyle>;
  /**
   * Its colour counts only while the button is enabled, as the disabled colour is put after it.
   */
  textStyle?: StyleProp<TextStyle>;
}

export function Button(props: ButtonProps) {
  const { title, suffix, icon, look = 'filled', enabled, loading, onPress, containStyle, textStyle } = props;
  // `color` is split off because it belongs to the text, the icon's tint and the spinner, while
  // `ground` goes to the `View`. The spinner hides the title, which is then passed on as the
  // accessibility label.
  const { color, ...ground } = enabled ? looks[look] : disabledLook;
  return (
    <TouchableWithoutFeedback
      disabled={!enabled}
      onPress={() => onPress?.()}
      accessibilityLabel={loading ? title : undefined}
    >
      <View style={[styles.pill, ground, containStyle]}>
        {!!icon && <Image source={icon} tintColor={color} resizeMode="contain" style={styles.icon} />}
        {loading ? (
          <LoadingImage tintColor={color} />
        ) : (
          <Text style={[styles.title, { color }, textStyle, !enabled && { color }]}>
            {title}
            {suffix}
          </Text>
        )}
      </View>
    </TouchableWithoutFeedback>
  );
}

/**
 * `flexShrink` lets a long title give way within the pill instead of pushing past its edges.
 */
const styles = StyleSheet.create({
  pill: { height: 42, borderRadius: 30, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 5 },
  icon: { width: 16, height: 16 },
  title: { flexShrink: 1, fontSize: 18, textAlign: 'center' },
});

/*
 * Draws the pill-shaped button that opens one filter, and the text inside it. Choice is meant as
 * the child of Pill and treats only undefined as unset, so an empty string would count as a
 * choice. DownArrow stands apart from Pill so that a line without a pill can show it too.
 */
import type { ReactNode } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { arrow_images } from '@/ui/images';

export const DownArrow = () => <Image source={arrow_images[0]} resizeMode="contain" style={styles.arrow} />;

/** What a filter is set to, in the accent colour; else its name. */
export const Choice = ({ name, chosen }: { name: string; chosen?: string }) => (
  <Text style={chosen !== undefined && styles.chosen}>{chosen ?? name}</Text>
);

interface PillProps {
  children: ReactNode;
  hasArrow?: boolean;
  onPress: () => void;
}

/** One filter of a row of them. */
export const Pill = ({ children, hasArrow, onPress }: PillProps) => (
  <TouchableWithoutFeedback onPress={onPress}>
    <View style={styles.pill}>
      <Text allowFontScaling={false} style={styles.text} numberOfLines={1}>
        {children}
      </Text>
      {hasArrow && <DownArrow />}
    </View>
  </TouchableWithoutFeedback>
);

/**
 * The pill's height is fixed, so its text ignores the system font scale. Both shrink, which cuts a
 * long name instead of pushing the arrow out.
 */
const styles = StyleSheet.create({
  pill: {
    height: 32,
    flexShrink: 1,
    paddingHorizontal: 10,
    borderRadius: 16,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.disabled,
    backgroundColor: colors.white,
    flexDirection: 'row',
    alignItems: 'center',
  },
  text: { flexShrink: 1, fontSize: 13, color: colors.text },
  chosen: { color: colors.primary },
  arrow: { width: 11, height: 11, marginLeft: 6 },
});

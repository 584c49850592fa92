/*
 * Draws a button of fixed size inside a `MoveView`, which receives the remaining props, such as
 * the press handler and the limits of its position. The title is the accessibility label in both
 * looks, but is visible only on a disc.
 */
import type { ComponentProps } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { colors } from '@/ui/colors';
import type { Picture } from '@/ui/images';
import { MoveView } from '@/ui/layout/MoveView';

export interface FloatingButtonProps extends Omit<ComponentProps<typeof MoveView>, 'children' | 'accessibilityLabel'> {
  title: string;
  /** A picture, or the colour of a disc that bears the title. */
  look: Picture | string;
}

export const FloatingButton = ({ title, look, ...move }: FloatingButtonProps) => (
  <MoveView {...move} accessibilityLabel={title}>
    {typeof look === 'string' ? (
      <View style={[styles.size, styles.disc, { backgroundColor: look }]}>
        <Text allowFontScaling={false} style={styles.title}>
          {title}
        </Text>
      </View>
    ) : (
      <Image source={look} style={styles.size} />
    )}
  </MoveView>
);

/**
 * A radius of 19 exceeds half of 37, which makes the disc round. At font size 11 a title width of
 * 26 holds two Chinese characters, so one of four breaks into two lines.
 */
const styles = StyleSheet.create({
  size: { width: 37, height: 37 },
  disc: { borderRadius: 19, alignItems: 'center', justifyContent: 'center' },
  title: { width: 26, fontSize: 11, lineHeight: 13, color: colors.white, textAlign: 'center' },
});

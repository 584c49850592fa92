/*
 * Lays out a bar with a slot at each side and the title in what remains between them. Both slots
 * keep the same width even when empty, so the title stays centred with or without a cross.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { colors } from '@/ui/colors';
import { right_close } from '@/ui/images';

interface AlertTitleProps {
  title?: string;
  left?: ReactNode;
  /** Of the slots at both sides. */
  width?: number;
  /** Closes the popup; none: no cross. */
  hide?: () => void;
}

/** The title bar of a popup. */
export const AlertTitle = ({ title, left, width = 80, hide }: AlertTitleProps) => (
  <View style={styles.bar}>
    <View style={{ width }}>{left}</View>
    <Text style={styles.title} numberOfLines={2} accessibilityRole="header" aria-level={2}>
      {title}
    </Text>
    <View style={[styles.right, { width }]}>
      {!!hide && (
        <ButtonImage
          source={right_close}
          accessibilityLabel="关闭"
          style={styles.cross}
          containerStyle={styles.close}
          onPress={hide}
        />
      )}
    </View>
  </View>
);

/**
 * The cross is drawn 14 by 14 but can be pressed on 46 by 45. DialogBox passes 46 as the slot
 * width, which just holds it and leaves 310 - 2 * 46 = 218 for the title.
 */
const styles = StyleSheet.create({
  bar: { minHeight: 45, zIndex: 1, flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1, fontSize: 18, color: colors.text, textAlign: 'center' },
  right: { alignItems: 'flex-end' },
  close: { width: 46, height: 45 },
  cross: { width: 14, height: 14 },
});

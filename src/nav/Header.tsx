/*
 * Draws a title row with a back button at the left, the title in the middle and whatever the
 * screen passes as `right`. The back button is always shown and, as no handler is given, does
 * NavBack's default `goBack`.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/ui/colors';
import { NavBack } from './NavBack';

interface HeaderProps {
  name?: string;
  tintColor?: string;
  titleColor?: string;
  /**
   * Merged after the inset, so a `marginTop` here replaces the space kept for the status bar.
   */
  containerStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  right?: ReactNode;
}

/** The title row of a screen that has no header of the stack; it keeps clear of the status bar. */
export function Header({
  name,
  tintColor = colors.black,
  titleColor = colors.primary,
  containerStyle,
  textStyle,
  right,
}: HeaderProps) {
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.row, { marginTop: top }, containerStyle]}>
      <View style={styles.middle}>
        <Text numberOfLines={1} style={[styles.title, { color: titleColor }, textStyle]}>
          {name}
        </Text>
      </View>
      <NavBack canGoBack tintColor={tintColor} />
      {right}
    </View>
  );
}

/**
 * `middle` is out of the row's flow, so `space-between` parts only the button and `right`, and the
 * title stays centred however wide `right` is.
 */
const styles = StyleSheet.create({
  row: { height: 56, paddingRight: 15, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  middle: { position: 'absolute', left: 56, right: 56, pointerEvents: 'none' },
  title: { fontSize: 18, fontWeight: '500', textAlign: 'center' },
});

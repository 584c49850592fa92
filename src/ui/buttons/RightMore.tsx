/*
 * Draws three dots in a row, centred on a rounded pill, from plain views. It handles no press
 * itself; the padded box widens the 31 by 16 pill to 51 by 26, and `containerStyle` comes last so
 * that a caller can override that padding.
 */
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { colors } from '@/ui/colors';

/** Three dots: the usual trigger of a row's menu. */
export const RightMore = ({ containerStyle }: { containerStyle?: StyleProp<ViewStyle> }) => (
  <View style={[styles.box, containerStyle]}>
    <View style={styles.pill}>
      <View style={styles.dot} />
      <View style={styles.dot} />
      <View style={styles.dot} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  box: { paddingHorizontal: 10, paddingVertical: 5 },
  pill: {
    width: 31,
    height: 16,
    borderRadius: 3,
    backgroundColor: colors.line,
    flexDirection: 'row',
    gap: 3,
    alignItems: 'center',
    justifyContent: 'center',
  },
  dot: { width: 4, height: 4, borderRadius: 2, backgroundColor: '#9BAFC4' },
});

/*
 * Places the filled part and the round knob by one percentage, so the two move together along the
 * track. The figure is printed as given, neither rounded nor clamped, so callers pass a number
 * from 0 to 100 that is ready to be shown.
 */
import { StyleSheet, Text, View } from 'react-native';
import { colors } from '@/ui/colors';

/** How far something is, with the figure above its knob. */
export const ProgressBar = ({ percent, width = 225 }: { percent: number; width?: number }) => (
  <View style={[styles.bar, { width }]} role="progressbar" aria-valuenow={percent}>
    <View style={[styles.filled, { width: `${percent}%` }]} />
    <View style={[styles.knob, { left: `${percent}%` }]}>
      <Text style={styles.percent}>{percent}%</Text>
    </View>
  </View>
);

/**
 * The knob is 16 wide and pulled back by 8, so its centre marks the percentage. The figure starts
 * 24 left of the knob's inner edge and is 56 wide, which puts its middle at 4, the centre of the 8
 * inside the border.
 */
const styles = StyleSheet.create({
  bar: { height: 8, marginTop: 20, borderRadius: 4, backgroundColor: colors.disabled },
  filled: { height: 8, borderRadius: 4, backgroundColor: colors.primary },
  knob: {
    position: 'absolute',
    top: -4,
    width: 16,
    height: 16,
    marginLeft: -8,
    borderRadius: 8,
    borderWidth: 4,
    borderColor: colors.primary,
    backgroundColor: colors.white,
  },
  percent: {
    position: 'absolute',
    top: -28,
    left: -24,
    width: 56,
    fontSize: 14,
    color: colors.primary,
    textAlign: 'center',
  },
});

import { StyleSheet, View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';
import { colors } from '@/ui/colors';

/** Fills clockwise from its top as `fraction` goes from 0 to 1; it lies behind what its holder shows. */
export function Ring({ fraction, size, strokeWidth }: { fraction: number; size: number; strokeWidth: number }) {
  const circle = { cx: size / 2, cy: size / 2, r: (size - strokeWidth) / 2, strokeWidth, fill: 'none' };
  const round = 2 * Math.PI * circle.r;
  return (
    <View style={styles.ring}>
      <Svg width={size} height={size}>
        <Circle {...circle} stroke={colors.disabled} />
        <Circle {...circle} stroke={colors.primary} strokeDasharray={[fraction * round, round]} />
      </Svg>
    </View>
  );
}

const styles = StyleSheet.create({ ring: { position: 'absolute', transform: [{ rotate: '-90deg' }] } });

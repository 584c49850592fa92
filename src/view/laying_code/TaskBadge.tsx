import { StyleSheet, Text, View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';

const size = 50;
const ring = { cx: size / 2, cy: size / 2, r: size / 2 - 2, strokeWidth: 4, fill: 'none' };
const round = 2 * Math.PI * ring.r;

export default function TaskBadge({ percent, onPress }: { percent: number; onPress: () => void }) {
  return (
    <TouchableWithoutFeedback onPress={onPress} accessibilityLabel={`铺码进度${percent}%`}>
      <View style={styles.badge}>
        <View style={styles.ring}>
          <Svg width={size} height={size}>
            <Circle {...ring} stroke={colors.disabled} />
            <Circle {...ring} stroke={colors.primary} strokeDasharray={[(round * percent) / 100, round]} />
          </Svg>
        </View>
        <Text style={styles.percent}>{percent}%</Text>
      </View>
    </TouchableWithoutFeedback>
  );
}

const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    right: 12,
    bottom: 140,
    width: size,
    height: size,
    borderRadius: size / 2,
    backgroundColor: colors.white,
    boxShadow: '0 2px 8px rgba(0, 14, 24, 0.2)',
    alignItems: 'center',
    justifyContent: 'center',
  },
  ring: { position: 'absolute', transform: [{ rotate: '-90deg' }] },
  percent: { fontSize: 13, fontWeight: 'bold', color: colors.primary },
});

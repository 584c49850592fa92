/*
 * Draws a round, tappable badge that floats over the lower right of its parent and shows a
 * percentage as both ring and number.
 */
import { StyleSheet, Text, View } from 'react-native';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { Ring } from '@/ui/progress/Ring';

/**
 * Shared by ring and badge, so both keep the same circle: 50 wide with a radius of 25.
 */
const size = 50;

/**
 * percent counts to 100, while Ring takes a fraction: 45 becomes 0.45.
 */
export default function TaskBadge({ percent, onPress }: { percent: number; onPress: () => void }) {
  return (
    <TouchableWithoutFeedback onPress={onPress} accessibilityLabel={`铺码进度${percent}%`}>
      <View style={styles.badge}>
        <Ring fraction={percent / 100} size={size} strokeWidth={4} />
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
  percent: { fontSize: 13, fontWeight: 'bold', color: colors.primary },
});

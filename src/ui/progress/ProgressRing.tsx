import { StyleSheet, Text, View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';
import { colors } from '@/ui/colors';

const size = 140;
const ring = { cx: size / 2, cy: size / 2, r: (size - 9) / 2, strokeWidth: 9, fill: 'none' };
const round = 2 * Math.PI * ring.r;

/** A ring that fills from 0 to 1, around what is going on and how far it is. */
export const ProgressRing = ({ fraction, title, figure }: { fraction: number; title: string; figure: string }) => (
  <View style={styles.box} role="progressbar" aria-label={title} aria-valuenow={Math.round(fraction * 100)}>
    <View style={styles.ring}>
      <Svg width={size} height={size}>
        <Circle {...ring} stroke={colors.disabled} />
        <Circle {...ring} stroke={colors.primary} strokeDasharray={[fraction * round, round]} />
      </Svg>
    </View>
    <Text style={styles.text}>{`${title}\n\n${figure}`}</Text>
  </View>
);

const styles = StyleSheet.create({
  box: { width: size, height: size, justifyContent: 'center' },
  ring: { position: 'absolute', transform: [{ rotate: '-90deg' }] },
  text: { fontSize: 14, lineHeight: 16, textAlign: 'center', color: colors.text },
});

import { Image, StyleSheet, Text, View } from 'react-native';
import { starsOf } from '@/domain/evaluation/studentReports';
import type { Figure } from '@/domain/reports/figure';
import { colors } from '@/ui/colors';
import { shoucang } from '@/ui/images/teaching';

/** A student's rating of themselves. */
export function Stars({ score }: { score: Figure }) {
  const count = starsOf(score);
  if (count === undefined) return <Text style={styles.none}>无</Text>;
  return (
    <View role="img" aria-label={`${count}星`} style={styles.stars}>
      {Array.from({ length: count }, (_, place) => (
        <Image key={place} source={shoucang} style={styles.star} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  none: { fontSize: 14, color: colors.text },
  stars: { flexDirection: 'row' },
  star: { width: 14, height: 14 },
});

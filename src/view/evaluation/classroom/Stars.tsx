import { StyleSheet, Text } from 'react-native';
import { starsOf } from '@/domain/evaluation/studentReports';
import type { Figure } from '@/domain/reports/figure';
import { colors } from '@/ui/colors';

/** A student's rating of themselves; in letters, for as many pictures would hold up the scrolling of a year's reports. */
export function Stars({ score }: { score: Figure }) {
  const count = starsOf(score);
  if (count === undefined) return <Text style={styles.none}>无</Text>;
  return (
    <Text role="img" aria-label={`${count}星`} style={styles.stars}>
      {'★'.repeat(count)}
    </Text>
  );
}

const styles = StyleSheet.create({
  none: { fontSize: 14, color: colors.text },
  stars: { fontSize: 14, color: '#FFB81C' },
});

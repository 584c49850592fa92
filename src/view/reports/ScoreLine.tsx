/*
 * Lays out four score figures in one row, each as a name and a formatted number.
 */
import { StyleSheet, Text, View } from 'react-native';
import { figure } from '@/domain/reports/figure';
import type { ScoreStatistics } from '@/domain/reports/scoreBands';
import { reportStyles } from './reportStyles';

/**
 * The field names are the keys of `ScoreStatistics` as they stand; `as const` keeps them literal
 * so that indexing type-checks.
 */
const figures = [
  ['最低分', 'minSocre'],
  ['最高分', 'maxSocre'],
  ['平均分', 'avgSocre'],
  ['满分', 'totalSocre'],
] as const;

interface ScoreLineProps {
  statistics?: ScoreStatistics | null;
  format?: (score: number) => string;
}

/**
 * Missing statistics still draw the row: `figure` gets undefined, and `format` its result.
 */
export const ScoreLine = ({ statistics, format = String }: ScoreLineProps) => (
  <View style={styles.line}>
    {figures.map(([name, field]) => (
      <Text
        key={field}
        style={[reportStyles.grey, styles.figure]}
      >{`${name} ${format(figure(statistics?.[field]))}`}</Text>
    ))}
  </View>
);

const styles = StyleSheet.create({
  line: { height: 40, flexDirection: 'row', alignItems: 'center' },
  figure: { flex: 1, fontSize: 12, textAlign: 'center' },
});

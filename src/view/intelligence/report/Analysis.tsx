/*
 * Draws the summary above the record table: the label and value pairs from analysisFigures, then a
 * sentence with the ranking percentage. One query result feeds both, and an empty object stands in
 * until it arrives, so the same layout is drawn before and after.
 */
import { StyleSheet, Text, View } from 'react-native';
import { usequeryGameRecordAnalysisByGameId, type RecordFilter } from '@/api/games/gameRecords';
import { analysisFigures } from '@/domain/games/records';
import { figure } from '@/domain/reports/figure';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';

/**
 * The gameId picks which figures are listed, while the query goes by the filter, whose own gameId
 * is worked out from the game and the chosen level.
 */
export function Analysis({ gameId, filter, length }: { gameId: number; filter: RecordFilter; length: number }) {
  const { data, isSuccess } = usequeryGameRecordAnalysisByGameId(filter, length);
  const analysis = data ?? {};
  // Zeros would be taken for results; the block keeps its room, so that the table doesn't jump.
  const isUnread = !data && !isSuccess;
  return (
    <View style={[styles.block, isUnread && styles.unread]} aria-hidden={isUnread}>
      <View style={styles.figures}>
        {analysisFigures(gameId, analysis).map(([label, value]) => (
          <Text key={label} style={styles.label}>
            {label}
            <Text style={styles.figure}>{value}</Text>
          </Text>
        ))}
      </View>
      <Text style={styles.share}>历史最佳超过了全国{figure(analysis.rankingPercent)}%的同学</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { ...column.list, paddingHorizontal: 12, paddingBottom: 16, gap: 12 },
  unread: { opacity: 0 },
  figures: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-around' },
  label: { fontSize: 14, color: colors.hint },
  figure: { color: colors.text },
  share: { fontSize: 15, color: colors.text, textAlign: 'center' },
});

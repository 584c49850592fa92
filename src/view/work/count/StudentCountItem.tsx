import { StyleSheet, Text, View } from 'react-native';
import { countCells, countHeader, missingStates, type WorkStudent } from '@/domain/works/submissions';
import { colors } from '@/ui/colors';

/** One row of the table; without a student, its header. */
export default function StudentCountItem({ index, item }: { index: number; item?: WorkStudent }) {
  return (
    <View role="row" style={[styles.row, index % 2 === 0 && styles.shaded]}>
      {(item ? countCells(item) : countHeader).map((text, place) => (
        <Text
          key={place}
          numberOfLines={1}
          style={[styles.cell, !item && styles.title, missingStates.includes(text) && styles.missing]}
        >
          {text}
        </Text>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { height: 35, borderRadius: 6, flexDirection: 'row', alignItems: 'center' },
  shaded: { backgroundColor: '#F9F9F9' },
  cell: { flex: 1, fontSize: 14, color: colors.text, textAlign: 'center' },
  title: { fontSize: 16, fontWeight: 'bold' },
  missing: { color: '#FF0400' },
});

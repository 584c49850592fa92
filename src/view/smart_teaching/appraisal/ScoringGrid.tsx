/*
 * Draws score items as a table with a row for each item, either to edit or to read. Whether
 * `onChange` is given decides both the last column, a field or plain text, and whether a total
 * stands below. The grid keeps no state: an edit goes up as a whole item and comes back through
 * `items`, from which the total is counted again.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scoreOf, textOf, totalOf, type EditedItem } from '@/domain/research/appraisal';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';
import { RichText } from './RichText';
import { ScoreField, scoreStyles } from './ScoreField';

/**
 * The order has to match the cells that `cellsOf` builds, as heads and cells meet only by their
 * place.
 */
const heads = ['评分项目', '权重', '评价指标', '得分'];
/**
 * Looked up and not written as 2, so the wide column follows its head if the order changes. It
 * takes 9 of the 12 shares of the width, and the other three columns take one each, though no less
 * than 46.
 */
const criteria = heads.indexOf('评价指标');

/**
 * Strings are wrapped because React Native accepts text only inside a `Text`; cells that are
 * elements already are placed as they are.
 */
const Row = ({ cells, isHead }: { cells: ReactNode[]; isHead?: boolean }) => (
  <View style={[styles.row, isHead && styles.head]} role="row">
    {cells.map((cell, place) => (
      <View key={place} style={[styles.cell, place === criteria && styles.wide]}>
        {typeof cell === 'string' ? <Text style={styles.text}>{cell}</Text> : cell}
      </View>
    ))}
  </View>
);

interface ScoringGridProps {
  items: EditedItem[];
  /** None: it is read-only. */
  onChange?: (item: EditedItem) => void;
}

/** The score items of a table; while they are edited, with their total. */
export function ScoringGrid({ items, onChange }: ScoringGridProps) {
  // While editing, the score saved earlier serves as the `start` of the field, so it shows until
  // `ocScore` is set. An item without a weight reads 0分.
  const cellsOf = (item: EditedItem) => [
    item.name,
    `${item.score ?? 0}分`,
    <RichText key="criteria" content={textOf(item)} style={styles.criteria} />,
    onChange ? (
      <ScoreField
        key="score"
        item={item}
        onChange={onChange}
        start={item.userScoreItemDomain?.score}
        style={styles.field}
      />
    ) : (
      <Text key="score" style={[scoreStyles.score, styles.centred]}>
        {scoreOf(item)}
      </Text>
    ),
  ];
  // `totalOf` may give undefined, which is shown as 0 here, whereas the appraisal form leaves the
  // total out in that case.
  return (
    <View style={styles.page}>
      <View style={styles.grid} role="table">
        <Row cells={heads} isHead />
        {items.map((item) => (
          <Row key={item.id} cells={cellsOf(item)} />
        ))}
      </View>
      {onChange && (
        <Text style={styles.total}>
          总分: <Text style={scoreStyles.score}>{totalOf(items) ?? 0}</Text>
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { ...column.list, paddingHorizontal: 8 },
  grid: { borderTopWidth: 1, borderLeftWidth: 1, borderColor: colors.disabled },
  row: { minHeight: 40, flexDirection: 'row' },
  head: { backgroundColor: colors.page },
  cell: {
    flex: 1,
    minWidth: 46,
    padding: 4,
    borderRightWidth: 1,
    borderBottomWidth: 1,
    borderColor: colors.disabled,
    justifyContent: 'center',
  },
  wide: { flex: 9 },
  text: { fontSize: 13, color: colors.text, textAlign: 'center' },
  criteria: { paddingHorizontal: 4, paddingVertical: 6 },
  field: { width: '100%', paddingHorizontal: 0, backgroundColor: colors.tint, textAlign: 'center' },
  centred: { textAlign: 'center' },
  total: { padding: 12, fontSize: 16, color: colors.text, textAlign: 'right' },
});

/*
 * Lays out rows under a sticky header, and with choice also makes them selectable. The mark column
 * is put before the given ones and goes through the same layout, so header and rows stay aligned.
 * Which rows are chosen is the caller's state: the table only asks isChosen and reports taps
 * through choose.
 */
import type { ReactNode } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { column } from '@/ui/layout/column';
import { EmptyComponent } from '@/ui/lists/EmptyComponent';
import { CheckMark } from '@/ui/rows/CheckMark';
import { TableLine } from '@/ui/tables/TableLine';

export interface Column<Row> {
  title: ReactNode;
  /** Its share of the width. */
  flex: number;
  cell: (row: Row) => ReactNode;
}

/** Rows to choose from, by a tap anywhere on one; a mark in the first column shows which are chosen. */
interface Choice<Row> extends Omit<Column<Row>, 'cell'> {
  /**
   * Used for the accessibility label of the row, not for anything visible.
   */
  nameOf: (row: Row) => string;
  isChosen: (row: Row) => boolean;
  choose: (row: Row) => void;
}

interface TableProps<Row> {
  columns: Column<Row>[];
  rows: Row[];
  choice?: Choice<Row>;
}

/** A list under the titles of its columns, with every other row shaded. */
export function Table<Row extends { id: string }>({ columns: given, rows, choice }: TableProps<Row>) {
  // Title and flex come from choice, which has no cell of its own; the cell added here draws the
  // mark.
  const marks = choice && { ...choice, cell: (row: Row) => <CheckMark checked={choice.isChosen(row)} /> };
  const columns = marks ? [marks, ...given] : given;
  // Shared by the header and the rows. The shares follow the order of columns, as the cells do:
  // marks of 1 before columns of 2 and 3 give [1, 2, 3].
  const line = { shares: columns.map(({ flex }) => flex), style: styles.row };
  // Index 0 is plain and 1 shaded; the header is shaded too, so the alternation starts with it.
  const lineOf = (row: Row, index: number) => (
    <TableLine {...line} cells={columns.map(({ cell }) => cell(row))} isShaded={index % 2 === 1} />
  );
  // The header is the list's first child, hence sticky index 0. Persisting handled taps lets a row
  // react to the first tap while the keyboard is open.
  return (
    <FlatList
      style={styles.list}
      contentContainerStyle={styles.column}
      keyboardShouldPersistTaps="handled"
      data={rows}
      keyExtractor={({ id }) => id}
      stickyHeaderIndices={[0]}
      ListHeaderComponent={<TableLine {...line} cells={columns.map(({ title }) => title)} isHead isShaded />}
      renderItem={({ item, index }) =>
        choice ? (
          <TouchableWithoutFeedback
            wait={0}
            onPress={() => choice.choose(item)}
            accessibilityLabel={`选择${choice.nameOf(item)}`}
            accessibilityState={{ selected: choice.isChosen(item) }}
          >
            <View>{lineOf(item, index)}</View>
          </TouchableWithoutFeedback>
        ) : (
          lineOf(item, index)
        )
      }
      ListEmptyComponent={<EmptyComponent containerStyle={styles.empty} />}
    />
  );
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  column: column.list,
  row: { minHeight: 44, paddingVertical: 6 },
  empty: { paddingTop: 40, width: '100%' },
});

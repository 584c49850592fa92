import type { ReactNode } from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';
import { EmptyComponent } from '@/ui/lists/EmptyComponent';
import { CheckMark } from '@/ui/rows/CheckMark';

export interface Column<Row> {
  title: ReactNode;
  /** Its share of the width. */
  flex: number;
  cell: (row: Row) => ReactNode;
}

/** Rows to choose from, by a tap anywhere on one; a mark in the first column shows which are chosen. */
interface Choice<Row> extends Omit<Column<Row>, 'cell'> {
  nameOf: (row: Row) => string;
  isChosen: (row: Row) => boolean;
  choose: (row: Row) => void;
}

interface TableProps<Row> {
  columns: Column<Row>[];
  rows: Row[];
  choice?: Choice<Row>;
}

const Cell = ({ children, flex, isTitle }: { children: ReactNode; flex: number; isTitle?: boolean }) => (
  <View style={[styles.cell, { flex }]}>
    {typeof children === 'string' ? <Text style={[styles.text, isTitle && styles.title]}>{children}</Text> : children}
  </View>
);

/** A list under the titles of its columns, with every other row shaded. */
export function Table<Row extends { id: string }>({ columns: given, rows, choice }: TableProps<Row>) {
  const marks = choice && { ...choice, cell: (row: Row) => <CheckMark checked={choice.isChosen(row)} /> };
  const columns = marks ? [marks, ...given] : given;
  const lineOf = (row: Row, index: number) => (
    <View style={[styles.row, index % 2 === 1 && styles.shaded]}>
      {columns.map(({ flex, cell }, place) => (
        <Cell key={place} flex={flex}>
          {cell(row)}
        </Cell>
      ))}
    </View>
  );
  return (
    <FlatList
      style={styles.list}
      contentContainerStyle={styles.column}
      keyboardShouldPersistTaps="handled"
      data={rows}
      keyExtractor={({ id }) => id}
      stickyHeaderIndices={[0]}
      ListHeaderComponent={
        <View style={[styles.row, styles.head]}>
          {columns.map(({ title, flex }, index) => (
            <Cell key={index} flex={flex} isTitle>
              {title}
            </Cell>
          ))}
        </View>
      }
      renderItem={({ item, index }) =>
        choice ? (
          <TouchableWithoutFeedback
            wait={0}
            onPress={() => choice.choose(item)}
            accessibilityLabel={`选择${choice.nameOf(item)}`}
            accessibilityState={{ selected: choice.isChosen(item) }}
          >
            {lineOf(item, index)}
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
  row: { minHeight: 44, paddingVertical: 6, flexDirection: 'row', backgroundColor: colors.white },
  head: { borderBottomWidth: 1, borderColor: colors.line },
  shaded: { backgroundColor: colors.page },
  cell: { paddingHorizontal: 6, alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: 14, color: colors.text, textAlign: 'center' },
  title: { fontWeight: 'bold' },
  empty: { paddingTop: 40, width: '100%' },
});

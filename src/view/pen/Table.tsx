/*
 * Renders rows of any type that has an id, in columns described by the caller. Each column
 * supplies its title, its share of the width and a function that turns a row into content; head
 * and body both go through `Cell` with the same shares, which keeps titles above their columns.
 * The head sticks to the top while the rows scroll.
 */
import type { ReactNode } from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { colors } from '@/ui/colors';
import { EmptyComponent } from '@/ui/EmptyComponent';

export interface Column<Row> {
  title: ReactNode;
  /** Its share of the width. */
  flex: number;
  /**
   * May return a plain string, which gets the table's text style, or an element, which is placed
   * as it is.
   */
  cell: (row: Row) => ReactNode;
}

interface TableProps<Row> {
  columns: Column<Row>[];
  /**
   * The ids serve as list keys and so must differ from row to row.
   */
  rows: Row[];
}

/**
 * React Native accepts bare text just inside `Text`, hence the wrapping of strings.
 */
const Cell = ({ children, flex, isTitle }: { children: ReactNode; flex: number; isTitle?: boolean }) => (
  <View style={[styles.cell, { flex }]}>
    {typeof children === 'string' ? <Text style={[styles.text, isTitle && styles.title]}>{children}</Text> : children}
  </View>
);

/** A list under the titles of its columns, with every other row shaded. */
export const Table = <Row extends { id: string }>({ columns, rows }: TableProps<Row>) => (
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
    renderItem={({ item, index }) => (
      <View style={[styles.row, index % 2 === 1 && styles.shaded]}>
        {columns.map(({ flex, cell }, place) => (
          <Cell key={place} flex={flex}>
            {cell(item)}
          </Cell>
        ))}
      </View>
    )}
    ListEmptyComponent={<EmptyComponent containerStyle={styles.empty} />}
  />
);

/**
 * In a list 1000 wide the table takes 760 and leaves 120 on either side; a narrower one is filled
 * entirely.
 */
const styles = StyleSheet.create({
  list: { flex: 1 },
  column: { width: '100%', maxWidth: 760, alignSelf: 'center' },
  row: { minHeight: 44, paddingVertical: 6, flexDirection: 'row', backgroundColor: colors.white },
  head: { borderBottomWidth: 1, borderColor: colors.line },
  shaded: { backgroundColor: colors.page },
  cell: { paddingHorizontal: 6, alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: 14, color: colors.text, textAlign: 'center' },
  title: { fontWeight: 'bold' },
  empty: { paddingTop: 40, width: '100%' },
});

/*
 * Turns plain lists of values into cells for the scrolling table, adding the title row, the label
 * column, presses and a row menu. The table below asks for cells by row and column, with the
 * header as row 0; body cells are shifted back by one before the data is read. A press opens the
 * menu by setting a flag in storage, which the menu in the row's first cell watches.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { FrozenTable } from './FrozenTable';
import { RowMenu, showRowMenu } from './RowMenu';

type Value = string | number | null | undefined;

/** Style functions count the header as row 0 and the fixed column as column 0; callbacks count body rows from 0. */
interface FixedTableProps {
  title?: Value;
  headerData: Value[];
  /** The labels of the fixed column. */
  colData: Value[];
  rowData?: Value[][];
  colWidth: number;
  colWidths: number[];
  rowHeight: number;
  borderWidth?: number;
  containerStyle?: (row: number) => StyleProp<ViewStyle>;
  textStyle?: (row: number, column: number, value?: Value) => StyleProp<TextStyle>;
  /** Undefined leaves the title as a text. */
  renderHeaderItem?: (title: Value, column: number) => ReactNode;
  onPress?: (row: number, column: number) => void;
  onLongPress?: (row: number, column: number) => void;
  hideMenu?: boolean;
  modifyAction?: (row: number) => void;
  deleteAction?: (row: number) => void;
  outsideStyle?: StyleProp<ViewStyle>;
}

/** A table of texts whose header and first column stay in place. */
export function FixedTable(table: FixedTableProps) {
  const { headerData, colData, rowData, borderWidth = 0, textStyle } = table;
  // Used for header and body alike; the caller's style comes last and so wins over the default
  // one.
  const text = (value: Value, style: StyleProp<TextStyle>) => (
    <Text numberOfLines={2} allowFontScaling={false} style={[styles.text, style]}>
      {value}
    </Text>
  );

  function headerCell(column: number) {
    // The title stands over the fixed column, so headerData[0] belongs to column 1.
    const title = column === 0 ? table.title : headerData[column - 1];
    // A renderer that returns null also falls back to the text. The style function is asked for
    // (0, 0) whatever the header column.
    return table.renderHeaderItem?.(title, column) ?? text(title, textStyle?.(0, 0));
  }

  function bodyCell(row: number, column: number) {
    // Body row 1, column 1 reads rowData[1][0]. Missing rows or values give an empty cell.
    const value = column === 0 ? colData[row] : rowData?.[row]?.[column - 1];
    function press() {
      // A short press reports column 0 from whichever cell it comes; a long press passes the
      // cell's own column.
      table.onPress?.(row, 0);
      showRowMenu(row);
    }
    return (
      <>
        <TouchableWithoutFeedback
          accessibilityRole={table.onPress || !table.hideMenu ? 'button' : 'none'}
          onPress={press}
          onLongPress={table.onLongPress && (() => table.onLongPress?.(row, column))}
        >
          <View style={styles.target}>{text(value, textStyle?.(row + 1, column, column ? value : undefined))}</View>
        </TouchableWithoutFeedback>
        {column === 0 && !table.hideMenu && <RowMenu index={row} {...table} />}
      </>
    );
  }

  // Contents are wrapped in fragments because the table below puts bare texts into its own
  // one-line Text. Neighbouring cells each draw half the border, so a width of 1 is made of two
  // halves. cellAt is new at each render here, which redraws the rows, while scrolling alone keeps
  // it and spares them.
  return (
    <View style={[styles.outside, table.outsideStyle]}>
      <FrozenTable
        headerRows={1}
        bodyRows={colData.length}
        widths={[table.colWidth, ...table.colWidths]}
        rowHeight={table.rowHeight}
        cellAt={(row, column) => ({
          content: row === 0 ? <>{headerCell(column)}</> : bodyCell(row - 1, column),
          style: [styles.cell, { borderWidth: borderWidth / 2 }, table.containerStyle?.(row)],
        })}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  outside: { flex: 1, paddingLeft: 20 },
  cell: { justifyContent: 'center', borderColor: colors.disabled },
  target: { flex: 1, justifyContent: 'center' },
  // Two lines fit into the lowest rows.
  text: { fontSize: 14, lineHeight: 17, color: colors.text, textAlign: 'center' },
});

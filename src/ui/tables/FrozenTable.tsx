import { memo, useState, type ReactNode } from 'react';
import { StyleSheet, Text, useWindowDimensions, View, type StyleProp, type TextStyle } from 'react-native';
import { sequence, sum } from '@/domain/numbers';
import { PinnedLeft, TwoWayScroll } from '@/platform/views/twoWayScroll';
import { colors } from '@/ui/colors';

export interface FrozenCell {
  /** Anything but a text fills the cell by itself, and takes its own presses. */
  content: ReactNode;
  style?: StyleProp<TextStyle>;
}

interface Grid {
  /** The first is the frozen column's. */
  widths: number[];
  rowHeight: number;
  /** Rows count from 0 through header and body. While it and `widths` stay the same, no row is drawn twice. */
  cellAt: (row: number, column: number) => FrozenCell;
}

interface FrozenTableProps extends Grid {
  headerRows: number;
  bodyRows: number;
}

/** Rows come and go so many at a time, and twice as many are drawn beyond each edge. */
const stride = 3;

/** Scrolls both ways under its header rows and beside its first column. Rows out of view are not drawn. */
export function FrozenTable({ headerRows, bodyRows, ...grid }: FrozenTableProps) {
  const { widths, rowHeight } = grid;
  const [topRow, setTopRow] = useState(0);
  const inView = Math.ceil(useWindowDimensions().height / rowHeight);
  const end = Math.min(bodyRows, topRow + inView + stride);
  const first = Math.max(0, end - inView - 3 * stride);
  const rowAt = (row: number) => <Row key={row} row={row} isHeader={row < headerRows} {...grid} />;
  return (
    <View role="table" style={styles.table}>
      <TwoWayScroll
        header={sequence(headerRows).map(rowAt)}
        contentWidth={sum(widths)}
        onScrollDown={(offset) => setTopRow(Math.round(offset / rowHeight / stride) * stride)}
      >
        <View style={{ height: bodyRows * rowHeight, paddingTop: first * rowHeight }}>
          {sequence(end - first, headerRows + first).map(rowAt)}
        </View>
      </TwoWayScroll>
    </View>
  );
}

const Row = memo(function Row({ row, isHeader, widths, rowHeight, cellAt }: Grid & { row: number; isHeader: boolean }) {
  const role = isHeader ? 'columnheader' : 'cell';
  const [frozen, ...others] = widths.map((width, column) => {
    const { content, style } = cellAt(row, column);
    const size = { width, height: rowHeight };
    return typeof content === 'object' ? (
      <View key={column} role={role} style={[styles.cell, size, style]}>
        {content}
      </View>
    ) : (
      <Text
        key={column}
        role={role}
        numberOfLines={1}
        allowFontScaling={false}
        style={[styles.cell, styles.text, size, { lineHeight: rowHeight }, style]}
      >
        {content}
      </Text>
    );
  });
  return (
    <View role="row" style={styles.row}>
      <PinnedLeft>{frozen}</PinnedLeft>
      {others}
    </View>
  );
});

const styles = StyleSheet.create({
  table: { flex: 1 },
  row: { flexDirection: 'row' },
  cell: { flexShrink: 0, backgroundColor: colors.white },
  text: { fontSize: 14, color: colors.text, textAlign: 'center' },
});

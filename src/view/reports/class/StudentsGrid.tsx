/*
 * Turns a report table into a grid whose top rows stay apart from the body. gridOf works out the
 * column widths and a cellAt function, and FrozenTable asks that function for the content and
 * style of a cell.
 */
import { useMemo } from 'react';
import { StyleSheet } from 'react-native';
import { cellText, isWrongCell, type ReportTable } from '@/domain/reports/tables';
import { colors } from '@/ui/colors';
import { useRoom } from '@/ui/layout/room';
import { FrozenTable } from '@/ui/tables/FrozenTable';

/**
 * The titles and the first of table.rows, captioned "平均分/总分". With 31 rows there are 32 lines in
 * all, which leaves 31 + 1 - 2 = 30 for the body.
 */
const headerRows = 2;
const nameWidth = 105;

function gridOf({ header, rows }: ReportTable, windowWidth: number) {
  // The question columns share what the names leave, but none is narrower than 70. With 11
  // columns, a width of 1105 gives 1000 / 10 = 100 each, while 360 gives 25 and so 70.
  const width = Math.max(70, Math.floor((windowWidth - nameWidth) / (header.length - 1)));
  const lines = [header, ...rows];
  return {
    widths: header.map((_, column) => (column === 0 ? nameWidth : width)),
    // Row 0 is the header, so row 1 is the first of table.rows; both indexes must lie within the
    // table.
    cellAt(row: number, column: number) {
      const cell = lines[row]![column]!;
      const isCaption = row === 1 && column === 0;
      return {
        content: isCaption ? '平均分/总分' : cellText(cell),
        style: [
          styles.cell,
          row % 2 === 0 && styles.shaded,
          row === 0 && styles.title,
          isCaption && styles.caption,
          isWrongCell(cell) && styles.wrong,
        ],
      };
    },
  };
}

/** A row for each student and a column for each question. */
export function StudentsGrid({ table }: { table: ReportTable }) {
  const { width } = useRoom();
  const grid = useMemo(() => gridOf(table, width), [table, width]);
  return <FrozenTable {...grid} headerRows={headerRows} bodyRows={table.rows.length + 1 - headerRows} rowHeight={35} />;
}

const rule = StyleSheet.hairlineWidth;

/**
 * cellAt lists these from general to special, and later entries win where they overlap.
 */
const styles = StyleSheet.create({
  cell: { borderRightWidth: rule, borderBottomWidth: rule, borderColor: colors.disabled },
  shaded: { backgroundColor: colors.page },
  title: { fontWeight: 'bold' },
  caption: { fontWeight: 'bold', fontSize: 13 },
  wrong: { color: colors.danger },
});

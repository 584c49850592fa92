/*
 * Turns a report into a table with a fixed label column, or shows the state of its reads while
 * there are no rows. The first header and the first cell of each row belong to the label column;
 * the rest are section scores, which pass through scoreText. The corner cell doubles as the sort
 * button, but the order itself is the caller's: a tap only calls onPress, and the rows are drawn
 * as they come.
 */
import { Image, StyleSheet, Text, View } from 'react-native';
import { scoreText, type EvalReportTable } from '@/domain/evaluation/tables';
import { TouchableOpacity } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { arrow_images, arrow_up_white } from '@/ui/images';
import { useRoom } from '@/ui/layout/room';
import { ListState, type ReadState } from '@/ui/lists/ListState';
import { FixedTable } from '@/ui/tables/FixedTable';

interface ReportDataProps {
  data?: EvalReportTable | null;
  /** The reads that bring it. */
  query: ReadState[];
  /**
   * Only picks the arrow in the corner; nothing is sorted here.
   */
  isDescending: boolean;
  /** A tap on the corner cell. */
  onPress: () => void;
}

/**
 * Row 0 is the header, so the tint starts at row 2 and then falls on every second row; odd rows
 * get no style.
 */
const rowStyle = (row: number) => (row === 0 ? styles.header : row % 2 === 0 && styles.even);
/**
 * The header check comes first, so the cell at row 0 and column 0 keeps the header's white text
 * and not the label colour.
 */
const textStyle = (row: number, column: number) => (row === 0 ? styles.title : column === 0 && styles.label);

export function ReportData({ data, query, isDescending, onPress }: ReportDataProps) {
  const { width } = useRoom();
  const rows = data?.datas ?? [];
  const [title, ...sections] = data?.headers ?? [];
  if (rows.length === 0) {
    return (
      <View style={styles.room}>
        <ListState query={query} emptyTitle="还没有数据哦～" />
      </View>
    );
  }
  // The width is shared among the sections and the label column, but no column goes below 100.
  // With 3 sections, a width of 800 gives 200 each, while 375 gives 93 and is raised to 100, so
  // the table becomes wider than the room.
  const colWidth = Math.max(100, Math.floor(width / (sections.length + 1)));
  const corner = (
    <TouchableOpacity onPress={onPress} style={styles.corner}>
      <Text style={styles.title}>{title}</Text>
      <Image source={isDescending ? arrow_images[2] : arrow_up_white} style={styles.arrow} />
    </TouchableOpacity>
  );
  return (
    <FixedTable
      hideMenu
      headerData={sections}
      colData={rows.map(([label]) => label)}
      rowData={rows.map((row) => row.slice(1).map(scoreText))}
      colWidth={colWidth}
      colWidths={sections.map(() => colWidth)}
      rowHeight={35}
      containerStyle={rowStyle}
      textStyle={textStyle}
      renderHeaderItem={(_, column) => (column === 0 ? corner : undefined)}
      outsideStyle={styles.room}
    />
  );
}

const styles = StyleSheet.create({
  room: { flex: 1, paddingLeft: 0 },
  header: { backgroundColor: colors.primary },
  even: { backgroundColor: colors.tint },
  title: { fontSize: 14, color: colors.white },
  label: { color: colors.primary },
  corner: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6 },
  arrow: { width: 10, height: 6 },
});

/*
 * Shows a report on the teachers of a school as a table that can be sorted by column, and exports
 * it. The filters for school, grade, subject and days make up the query; its list gives the column
 * titles and, together with the order from useOrder, the rows. Table and export use the same rows,
 * so the file follows the order on the screen.
 */
import { useState, type ReactNode } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { useOpenCourseReport } from '@/api/research/summaries';
import { boardColumns, boardRows, isLacking, textColumns, type BoardOrder } from '@/domain/research/board';
import type { OpenCourseReportUser } from '@/domain/research/management';
import { toggled } from '@/domain/toggled';
import { useHeaderButton } from '@/nav/useHeaderButton';
import { exportFile } from '@/service/files/XlsxExport';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { arrow_images } from '@/ui/images';
import { useRoom } from '@/ui/layout/room';
import { ListState } from '@/ui/lists/ListState';
import { FixedTable } from '@/ui/tables/FixedTable';
import { FliterButton } from '@/view/smart_teaching/filters/FliterButton';
import { useDayRange } from '@/view/smart_teaching/filters/useDayRange';
import { GradeSubject } from './filters/GradeSubject';
import { useGradeSubject, useSchoolIndex } from './filters/managementFilters';
import { SchoolButton } from './filters/SchoolButton';

const nameWidth = 70;
const leastWidth = 100;

/** A new reply turns every arrow down; the selected column stays. */
function useOrder(users: OpenCourseReportUser[]) {
  // Keeps the list for which the arrows were set beside the arrows themselves. No column is
  // selected before the first tap.
  const [order, setOrder] = useState<BoardOrder & { users?: unknown }>({ rising: [] });
  // Compared by identity, so a new list drops the old arrows without an effect. The caller must
  // therefore pass the same array until a new reply comes, or the arrows would be lost on the next
  // render.
  const rising = order.users === users ? order.rising : [];
  return {
    ...order,
    rising,
    // The first tap on column 4 selects it and adds it to rising; a second tap takes it out again
    // and sorts the other way. Tapping another column moves the selection but leaves 4 in rising,
    // so each column keeps its own direction.
    sortBy: (selected: number) => setOrder({ users, selected, rising: toggled(rising, selected) }),
  };
}

interface SortHeaderProps {
  title: ReactNode;
  isSelected: boolean;
  isRising: boolean;
  onPress: () => void;
}

function SortHeader({ title, isSelected, isRising, onPress }: SortHeaderProps) {
  const color = isSelected ? colors.primary : colors.text;
  return (
    <TouchableWithoutFeedback onPress={onPress} accessibilityState={{ selected: isSelected }}>
      <View style={styles.header}>
        <Text allowFontScaling={false} numberOfLines={1} style={[styles.title, { color }]}>
          {title}
        </Text>
        <Image source={arrow_images[isRising ? 1 : 0]} tintColor={color} resizeMode="contain" style={styles.arrow} />
      </View>
    </TouchableWithoutFeedback>
  );
}

/** How many records of each kind the teachers of a school have. */
export default function DataBoard() {
  const school = useSchoolIndex();
  const { subjectId, gradeId } = useGradeSubject();
  const days = useDayRange();
  const report = useOpenCourseReport({ ...days.range, userOrganId: school.organId, subjectId, gradeId });
  const order = useOrder(report.list);
  // The first title and the first cell of each row belong to the fixed name column; the rest is
  // cut off with slice(1) below, for titles and cells alike, so that they stay aligned.
  const titles = boardColumns(report.list).map(({ title }) => title);
  const rows = boardRows(report.list, order);
  const schoolName = school.showSchool ? school.showName : school.loginOrganName;
  // Without an answer the file would say that there are no teachers.
  const title = report.data ? '导出' : undefined;
  useHeaderButton(title, () => void exportFile(`${schoolName}日常教研管理数据报告`, titles, rows));

  const headerData = titles.slice(1);
  // Columns share the room beside the names but never get narrower than 100. With five columns, a
  // room of 670 gives (670 - 70) / 5 = 120 each; a room of 370 would give 60, so they get 100 and
  // the table is wider than the room.
  const width = Math.max(leastWidth, (useRoom().width - nameWidth) / headerData.length);
  // The leading text columns return undefined and so get no sort button. The place is the same
  // number that useOrder stores and boardRows receives.
  const header = (title: ReactNode, place: number) =>
    place < textColumns.length ? undefined : (
      <SortHeader
        title={title}
        isSelected={order.selected === place}
        isRising={order.rising.includes(place)}
        onPress={() => order.sortBy(place)}
      />
    );
  // Without rows the query's state stands in for the table, while the filters stay usable. In
  // textStyle row 0 gets the bold title style, and in other rows a value that isLacking accepts
  // turns red.
  return (
    <View style={styles.screen}>
      <FliterButton days={days} pattern="MM月dd日" style={styles.filters}>
        <GradeSubject />
      </FliterButton>
      <SchoolButton containerStyle={styles.school} />
      {rows.length === 0 ? (
        <ListState query={report} emptyTitle="暂无查询数据" />
      ) : (
        <FixedTable
          title={titles[0]}
          headerData={headerData}
          colData={rows.map(([name]) => name)}
          rowData={rows.map((cells) => cells.slice(1))}
          colWidth={nameWidth}
          colWidths={headerData.map(() => width)}
          rowHeight={35}
          borderWidth={0.5}
          hideMenu
          outsideStyle={styles.table}
          renderHeaderItem={header}
          containerStyle={(row) => (row % 2 ? styles.odd : styles.even)}
          textStyle={(row, _, value) => (row === 0 ? styles.title : isLacking(value) && styles.lacking)}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  filters: { maxWidth: '100%' },
  table: { paddingLeft: 0 },
  school: { marginHorizontal: 12, marginBottom: 10 },
  header: { flex: 1, gap: 4, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  title: { flexShrink: 1, fontSize: 13, fontWeight: 'bold' },
  arrow: { width: 10, height: 10 },
  odd: { backgroundColor: colors.white },
  even: { backgroundColor: colors.page },
  lacking: { color: colors.danger },
});

/*
 * Shows one student's reports over a chosen period as a table, with one chart for each kind of
 * rate below it. The period from useReportPeriod sets the bounds of the query, and its answer is
 * turned into entries that pair a report with the student's row and a label. Table and charts read
 * the same entries, so a bar and a table row at the same place belong to the same report.
 */
import { memo, useMemo, type ReactNode } from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { useQueryHistoryOneClassStudentRecordsReports } from '@/api/evaluation/studentReports';
import { historyBounds, PeriodMode } from '@/domain/evaluation/period';
import { rateBar, rateKinds, reportLabel, rowOf } from '@/domain/evaluation/studentReports';
import { figureText } from '@/domain/reports/figure';
import { useNavHeader } from '@/nav/useNavHeader';
import { useParams } from '@/nav/useParams';
import { ChartBlock, NoData } from '@/ui/charts/ChartBlock';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';
import { isUnanswered } from '@/ui/lists/ListState';
import { PeriodChooser } from '../period/PeriodChooser';
import { useReportPeriod } from '../period/useReportPeriod';
import { Legend, legendOf } from './Legend';
import { Stars } from './Stars';

/** One student in the lessons of a subject: day by day, week by week or month by month. */
export default function PreviousSmartReports() {
  const { subjectId, classId, student } = useParams('PreviousSmartReports');
  const chooser = useReportPeriod();
  const { period, years } = chooser;
  // reportType is the number of the mode plus one, so a mode numbered 1 asks for type 2.
  // Renumbering PeriodMode would change what is requested.
  const query = useQueryHistoryOneClassStudentRecordsReports({
    classId,
    subjectId,
    ...historyBounds(period, years),
    reportType: period.mode + 1,
  });
  const { data } = query;
  // Built again only when the answer, the student or the mode changes. In between the row objects
  // stay the same, and the memo around ReportRow compares them by reference. A report can lack a
  // row for this student, hence the optional reads in the cells.
  const entries = useMemo(
    () =>
      (data?.reports ?? []).map((report) => ({
        report,
        row: rowOf(report, student.id),
        label: reportLabel(report, period.mode),
      })),
    [data, student.id, period.mode],
  );
  // In the modes that need the school years, their read counts here too until it has data, so the
  // empty state and the footer judge both reads together.
  const reads = [...chooser.awaited, query];
  useNavHeader('历次报告');
  // The column titles are drawn only above entries, so an empty period shows the chooser and
  // NoData without a bare table head. The footer is left out only while there are no entries and
  // the reads are unanswered. The charts get growing delays by their place: 0, 500, 1000.
  return (
    <FlatList
      data={entries}
      initialNumToRender={20}
      getItemLayout={(_, index) => ({ index, length: rowHeight, offset: index * rowHeight })}
      windowSize={5}
      style={styles.page}
      contentContainerStyle={styles.column}
      ListHeaderComponent={
        <>
          <PeriodChooser {...chooser} lastMode={PeriodMode.months} />
          <Text style={styles.title}>基础数据</Text>
          {entries.length > 0 && <Row isHeader cells={['', '举手答题', '举手前十', '自评星级']} />}
        </>
      }
      renderItem={({ item: { label, row } }) => <ReportRow label={label} row={row} />}
      ListEmptyComponent={<NoData query={reads} />}
      ListFooterComponent={
        entries.length === 0 && isUnanswered(reads) ? null : (
          <>
            <Text style={styles.title}>离均差表</Text>
            {rateKinds.map((kind, place) => (
              <View key={kind.name}>
                <Legend kind={kind} />
                <ChartBlock
                  delay={place * 500}
                  title={legendOf(kind)}
                  color={kind.color}
                  categories={entries.map(({ label }) => label)}
                  series={entries.map(({ report, row }) => rateBar(kind, report, row))}
                />
              </View>
            ))}
          </>
        )
      }
    />
  );
}

/** Known beforehand: measuring each row would hold up the scrolling. */
const rowHeight = 36;

/** Remembered: the list draws all its rows anew at every step of a scroll. */
const ReportRow = memo(({ label, row }: { label: string; row: ReturnType<typeof rowOf> }) => (
  <Row
    cells={[label, figureText(row?.raiseCount), figureText(row?.raiseTop10Count), <Stars score={row?.appraiseScore} />]}
  />
));
// The arrow function given to memo has no name of its own, and developer tools would show the
// component as anonymous.
ReportRow.displayName = 'ReportRow';

/**
 * Strings are wrapped in Text because React Native does not accept bare text inside a View; other
 * nodes, such as Stars, are placed as they are. The place can serve as key since the columns keep
 * their order.
 */
const Row = ({ cells, isHeader }: { cells: ReactNode[]; isHeader?: boolean }) => (
  <View role="row" style={[styles.row, isHeader && styles.header]}>
    {cells.map((cell, place) => (
      <View key={place} role={isHeader ? 'columnheader' : 'cell'} style={styles.cell}>
        {typeof cell === 'string' ? <Text style={styles.text}>{cell}</Text> : cell}
      </View>
    ))}
  </View>
);

/**
 * The fixed row height must equal the length that getItemLayout reports, and it includes the
 * borders. Each line is drawn once: the row gives left and bottom, the cells give their right
 * side, and the header adds the top.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  column: { ...column.list, padding: 16 },
  title: { marginTop: 20, marginBottom: 12, fontSize: 16, fontWeight: 'bold', color: colors.text },
  row: {
    height: rowHeight,
    flexDirection: 'row',
    borderLeftWidth: 1,
    borderBottomWidth: 1,
    borderColor: colors.disabled,
  },
  header: { borderTopWidth: 1, backgroundColor: colors.page },
  cell: { flex: 1, alignItems: 'center', justifyContent: 'center', borderRightWidth: 1, borderColor: colors.disabled },
  text: { fontSize: 14, color: colors.text },
});

/*
 * Charts one student's scores in one section over a run of periods. The page owns the period
 * chooser and SectionTabs supplies the section, so each SectionHistory joins the two into its own
 * query.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { useQueryStudentEveryDateData } from '@/api/evaluation/studentReports';
import { requestList } from '@/domain/evaluation/period';
import { scoreBars, scoreLabel } from '@/domain/evaluation/studentReports';
import { useNavHeader } from '@/nav/useNavHeader';
import { useParams } from '@/nav/useParams';
import { ChartBlock } from '@/ui/charts/ChartBlock';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';
import { PeriodChooser } from '../period/PeriodChooser';
import { useReportPeriod } from '../period/useReportPeriod';
import { SectionTabs } from '../SectionTabs';

/** How a student has stood to the class in one section, period by period. */
export default function PreviousReports() {
  // Held above the tabs so that one chosen period applies to every section; inside SectionHistory
  // each section would have its own.
  const chooser = useReportPeriod({ isSeries: true });
  useNavHeader('历次报告');
  return (
    <View style={styles.page}>
      <View style={styles.padded}>
        <PeriodChooser {...chooser} />
      </View>
      <SectionTabs>{(evalId) => <SectionHistory evalId={evalId} {...chooser} />}</SectionTabs>
    </View>
  );
}

/**
 * Takes only the period and the awaited reads from the chooser that is spread into it, and reads
 * the student from the route itself.
 */
function SectionHistory({ evalId, period, awaited }: { evalId: string } & ReturnType<typeof useReportPeriod>) {
  const { student } = useParams('PreviousReports');
  // The mode goes out as index and also shapes the labels under the bars, so both must come from
  // the same period.
  const query = useQueryStudentEveryDateData({
    index: period.mode,
    classId: student.classId ?? '',
    studentId: student.id ?? '',
    evalId,
    value: requestList(period),
  });
  return (
    <ScrollView contentContainerStyle={styles.padded}>
      <ChartBlock
        query={[...awaited, query]}
        title="分数"
        series={scoreBars(query.data)}
        categories={query.data?.studentEveryScores?.map((score) => scoreLabel(score, period.mode))}
      />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  padded: { ...column.list, padding: 16 },
});

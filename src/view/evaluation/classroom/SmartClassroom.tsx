/*
 * Shows one student's classroom figures and rates beside those of the class for a chosen period.
 * The period sets the bounds of one query; the student's row is picked from the report by id, and
 * the figures and the chart draw on both. The screen tells reads that are still unanswered from an
 * answer without data for the student. The history opens with the same subject, class and student.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useQueryStudentRecordsReport } from '@/api/evaluation/studentReports';
import { reportBounds } from '@/domain/evaluation/period';
import { rateBar, rateKinds, rowOf } from '@/domain/evaluation/studentReports';
import { figure } from '@/domain/reports/figure';
import { navigate } from '@/nav/navigation';
import { useParams } from '@/nav/useParams';
import { ChartBlock } from '@/ui/charts/ChartBlock';
import { colors } from '@/ui/colors';
import { isUnanswered } from '@/ui/lists/ListState';
import { PeriodChooser } from '../period/PeriodChooser';
import { useReportPeriod } from '../period/useReportPeriod';
import { ReportCard, ReportHead } from '../ReportHead';
import { Legend } from './Legend';
import { Stars } from './Stars';

/**
 * Taken by position, so this relies on the order of rateKinds: reordering that list would silently
 * swap these names. The legend lists tests before handouts, while the chart keeps the order of
 * rateKinds.
 */
const [answers, handouts, tests] = rateKinds;

/** One student in the lessons of a subject, beside the class. */
export default function SmartClassroom() {
  const { subjectId, classId, student } = useParams('SmartClassroom');
  const chooser = useReportPeriod();
  const query = useQueryStudentRecordsReport({ classId, subjectId, ...reportBounds(chooser.period, chooser.years) });
  const report = query.data;
  // Can be undefined although the report has come. The class average needs only the report; the
  // student's own figures and the bars need the row as well.
  const row = rowOf(report, student.id);
  const reads = [...chooser.awaited, query];
  // A report at hand rules this out, whatever state the reads are in. While it holds, the figures
  // show a dash; afterwards a missing row reads 暂无数据, so that waiting is not mistaken for an empty
  // result.
  const isUnknown = !report && isUnanswered(reads);
  const none = isUnknown ? '-' : '暂无数据';
  // The chart gets an empty series unless both report and row exist, since rateBar needs the two
  // together.
  return (
    <ReportHead name="智慧课堂" openHistory={() => navigate('PreviousSmartReports', { subjectId, classId, student })}>
      <ReportCard title="基础数据" student={student}>
        <PeriodChooser {...chooser} />
        <View style={styles.figures}>
          <Captioned caption="举手答题" share={3}>
            <Text style={styles.value}>
              {row ? figure(row.raiseCount) : none}
              {report && <Text style={styles.unit}>{` 次(班均${figure(report.raiseCountAvgClass)}次)`}</Text>}
            </Text>
          </Captioned>
          <Captioned caption="举手前十">
            <Text style={styles.value}>
              {row ? figure(row.raiseTop10Count) : none}
              {row && <Text style={styles.unit}> 次</Text>}
            </Text>
          </Captioned>
          <Captioned caption="自评星级">
            {isUnknown ? <Text style={styles.value}>{none}</Text> : <Stars score={row?.appraiseScore} />}
          </Captioned>
        </View>
      </ReportCard>
      <ReportCard title="相对离差">
        <View style={styles.legend}>
          {[answers, tests, handouts].map((kind) => (
            <Legend key={kind.name} kind={kind} />
          ))}
        </View>
        <ChartBlock
          query={reads}
          title="相对离差"
          categories={rateKinds.map(({ name }) => name)}
          series={report && row ? rateKinds.map((kind) => rateBar(kind, report, row)) : []}
        />
      </ReportCard>
    </ReportHead>
  );
}

/**
 * The shares are flex weights: with 3, 2 and 2 the first figure gets three sevenths of the width,
 * which leaves room for the class average behind it.
 */
const Captioned = ({ caption, share = 2, children }: { caption: string; share?: number; children: ReactNode }) => (
  <View style={[styles.figure, { flex: share }]}>
    <View style={styles.valueLine}>{children}</View>
    <Text style={styles.caption}>{caption}</Text>
  </View>
);

/**
 * The figures are aligned at their lower ends, so the captions stay level when one value wraps
 * onto a second line.
 */
const styles = StyleSheet.create({
  figures: { flexDirection: 'row', alignItems: 'flex-end' },
  figure: { alignItems: 'center' },
  valueLine: { minHeight: 36, justifyContent: 'center' },
  value: { fontSize: 17, color: colors.text, textAlign: 'center' },
  unit: { fontSize: 12, color: colors.hint },
  caption: { fontSize: 14, color: colors.secondary },
  legend: { flexDirection: 'row', flexWrap: 'wrap' },
});

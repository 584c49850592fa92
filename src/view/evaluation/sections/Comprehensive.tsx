/*
 * Charts one student's scores over the sections that the viewer picks. The period from the chooser
 * and the picked section ids go into one query, and its answer gives both the bars and the names
 * beneath them. The chart also gets the chooser's own awaited reads, so it can tell that the
 * period is still on its way. The header's history link passes the same student on to
 * PreviousReports.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useQueryStudentEveryEvalData } from '@/api/evaluation/studentReports';
import { reportBounds } from '@/domain/evaluation/period';
import { scoreBars } from '@/domain/evaluation/studentReports';
import { navigate } from '@/nav/navigation';
import { useParams } from '@/nav/useParams';
import { TextButton } from '@/ui/buttons/TextButton';
import { ChartBlock } from '@/ui/charts/ChartBlock';
import { colors } from '@/ui/colors';
import { arrow_right_blue } from '@/ui/images';
import { PeriodChooser } from '../period/PeriodChooser';
import { useReportPeriod } from '../period/useReportPeriod';
import { ReportCard, ReportHead } from '../ReportHead';
import { chooseEval } from './ChooseEval';

/** How far a student lies above or below the class in each chosen section. */
export default function Comprehensive() {
  const { student } = useParams('Comprehensive');
  const chooser = useReportPeriod();
  // Empty until the viewer picks; each submit from chooseEval replaces the whole list, which
  // changes what the query below asks for.
  const [evalIds, setEvalIds] = useState<string[]>([]);
  const query = useQueryStudentEveryEvalData({
    classId: student.classId ?? '',
    studentId: student.id ?? '',
    evalIds,
    ...reportBounds(chooser.period, chooser.years),
  });
  return (
    <ReportHead name="综合测评" openHistory={() => navigate('PreviousReports', { student })}>
      <ReportCard student={student}>
        <PeriodChooser {...chooser} />
        <TextButton
          title="选择项目"
          arrow={arrow_right_blue}
          color={colors.text}
          onPress={() => chooseEval({ title: '选择项目', selectIds: evalIds, submit: setEvalIds })}
          style={styles.sections}
        />
        <ChartBlock
          query={[...chooser.awaited, query]}
          title="分数"
          series={scoreBars(query.data)}
          categories={query.data?.studentEveryScores?.map(({ name }) => name ?? '')}
        />
      </ReportCard>
    </ReportHead>
  );
}

const styles = StyleSheet.create({ sections: { alignSelf: 'flex-start' } });

/*
 * Shows the score table of a grade or of a class, with controls for period, order and scoring.
 * Every control changes state in this component, and the next render passes that state to the
 * report calls. ReportData draws whichever of the two reports isGrade selects. From here the
 * comparison chart opens with data already loaded, while the group and team rankings get only the
 * period and read for themselves.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getClassReport, getGradeReport } from '@/api/evaluation/evalReports';
import { timeLabel, TimeType } from '@/domain/evaluation/reportTime';
import { comparisonOf } from '@/domain/evaluation/tables';
import { navigate } from '@/nav/navigation';
import { useHeaderButton } from '@/nav/useHeaderButton';
import { useNavHeader } from '@/nav/useNavHeader';
import { useParams } from '@/nav/useParams';
import { ButtonRow } from '@/ui/buttons/ButtonRow';
import { SmallButton } from '@/ui/buttons/SmallButton';
import { colors } from '@/ui/colors';
import { comparison_icon } from '@/ui/images/evaluation';
import { usePageEnd } from '@/ui/layout/usePageEnd';
import { ReportData } from './ReportData';
import { TimeTypeView } from './TimeTypeView';
import { TimeView } from './TimeView';
import { useReportTime } from './useReportTime';

/** The evaluation scores of a grade's classes, or of a class's students. */
export default function ReportDetail() {
  const { title, isGrade, gradeId, classId } = useParams('ReportDetail');
  const atEnd = usePageEnd();
  const time = useReportTime();
  const [isDescending, setDescending] = useState(true);
  // TimeTypeView is given isClass below, which makes 1 the mean and 2 the total.
  const [isByTotal, setByTotal] = useState(1);
  // By day the switch between mean and total is hidden, and the class report is asked without a
  // scoreType. The choice stays in state and applies again once week or month is chosen.
  const isShowTotal = time.timeType !== TimeType.day;
  // Both reports are called on every render, whichever is shown, so the order of calls does not
  // depend on isGrade. The flag is also passed in here, and only the class report takes the sort
  // order.
  const ofGrade = getGradeReport(gradeId, time, isGrade);
  const ofClass = getClassReport(classId, time, {
    orderType: isDescending ? 1 : 2,
    scoreType: isShowTotal ? isByTotal : undefined,
  });
  const report = isGrade ? ofGrade : ofClass;
  useNavHeader(title, undefined, 12);
  useHeaderButton('数据画像', () => navigate('StudentList', { isFromSmart: false, classId }));

  // The title names the current period. The empty object stands in until the data is there, though
  // the button that calls this is drawn only when the grade's report has rows.
  const compare = () => navigate('ComparisonChart', { title: timeLabel(time), ...comparisonOf(ofGrade.data ?? {}) });
  // Builds one of the two ranking buttons. The class id is a parameter of its own because the
  // buttons are made only after the check that the route has one.
  const ranking = (name: string, isTeam: boolean, classId: string) => ({
    title: name,
    look: 'tinted' as const,
    // Passes the period as it stands, with timeValue already resolved to the newest when none was
    // chosen, so the ranking opens on the period seen here.
    onPress: () =>
      navigate('ReportByGroupTeam', {
        title,
        classId,
        isTeam,
        tempTimeType: time.timeType,
        tempTimeValue: time.timeValue,
      }),
  });
  return (
    <View style={styles.page}>
      <TimeTypeView
        isClass
        timeType={time.timeType}
        onPress={time.chooseType}
        isShowTotal={isShowTotal}
        isByTotal={isByTotal}
        byTotalOnPress={setByTotal}
      />
      <TimeView time={time} />
      {isGrade && !!ofGrade.data?.datas?.length && (
        <SmallButton
          look="tinted"
          icon={comparison_icon}
          title="对比图"
          onPress={compare}
          containStyle={styles.compare}
        />
      )}
      <ReportData
        data={report.data}
        query={[...time.awaited, report]}
        isDescending={isDescending}
        onPress={() => setDescending(!isDescending)}
      />
      {!!classId && (
        <ButtonRow buttons={[ranking('小组报告', false, classId), ranking('小队报告', true, classId)]} style={atEnd} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  compare: { alignSelf: 'flex-end', marginRight: 16, marginBottom: 10 },
});

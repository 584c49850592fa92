import { useState } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { getClassReport, getGradeReport } from '@/api/evaluation/evalReports';
import { timeLabel, TimeType } from '@/domain/evaluation/reportTime';
import { comparisonOf } from '@/domain/evaluation/tables';
import { navigate } from '@/nav/navigation';
import { useHeaderButton } from '@/nav/useHeaderButton';
import { useNavHeader } from '@/nav/useNavHeader';
import { useParams } from '@/nav/useParams';
import { TouchableOpacity } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { comparison_icon } from '@/ui/images/evaluation';
import { ReportData } from './ReportData';
import { TimeTypeView } from './TimeTypeView';
import { TimeView } from './TimeView';
import { useReportTime } from './useReportTime';

/** The evaluation scores of a grade's classes, or of a class's students. */
export default function ReportDetail() {
  const { title, isGrade, gradeId, classId } = useParams('ReportDetail');
  const { bottom } = useSafeAreaInsets();
  const time = useReportTime();
  const [isDescending, setDescending] = useState(true);
  const [isByTotal, setByTotal] = useState(1);
  const isShowTotal = time.timeType !== TimeType.day;
  const ofGrade = getGradeReport(gradeId, time, isGrade);
  const ofClass = getClassReport(classId, time, {
    orderType: isDescending ? 1 : 2,
    scoreType: isShowTotal ? isByTotal : undefined,
  });
  const report = isGrade ? ofGrade : ofClass;
  useNavHeader(title);
  useHeaderButton('数据画像', () => navigate('StudentList', { isFromSmart: false, classId }));

  const compare = () => navigate('ComparisonChart', { title: timeLabel(time), ...comparisonOf(ofGrade.data ?? {}) });
  const ranking = (name: string, isTeam: boolean, classId: string) => (
    <TouchableOpacity
      style={styles.ranking}
      onPress={() =>
        navigate('ReportByGroupTeam', {
          title,
          classId,
          isTeam,
          tempTimeType: time.timeType,
          tempTimeValue: time.timeValue,
        })
      }
    >
      <Text style={styles.rankingName}>{name}</Text>
    </TouchableOpacity>
  );
  return (
    <View style={[styles.page, { paddingBottom: bottom }]}>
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
        <TouchableOpacity onPress={compare} style={styles.compare}>
          <Image source={comparison_icon} style={styles.icon} />
          <Text style={styles.compareText}>对比图</Text>
        </TouchableOpacity>
      )}
      <ReportData
        data={report.data}
        query={[...time.awaited, report]}
        isDescending={isDescending}
        onPress={() => setDescending(!isDescending)}
      />
      {!!classId && (
        <View style={styles.bar}>
          {ranking('小组报告', false, classId)}
          {ranking('小队报告', true, classId)}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  compare: {
    alignSelf: 'flex-end',
    height: 32,
    marginRight: 16,
    marginBottom: 10,
    paddingHorizontal: 12,
    borderRadius: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    backgroundColor: colors.tint,
  },
  icon: { width: 18, height: 18 },
  compareText: { fontSize: 14, color: colors.primary },
  bar: { height: 60, flexDirection: 'row', borderTopWidth: 1, borderTopColor: colors.line },
  ranking: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  rankingName: { fontSize: 16, color: colors.primary },
});

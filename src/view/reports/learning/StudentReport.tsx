import { useMemo, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useManagedClasses } from '@/api/classes/classes';
import { useOneClassStudentSfsesReport } from '@/api/reports/learningReports';
import { studentEntries } from '@/domain/reports/studentHistory';
import { noRange, rangeBounds, rangeText } from '@/domain/time/calendar';
import { navigate } from '@/nav/navigation';
import { RefreshControl } from '@/platform/input/RefreshControl';
import { chooseCalendar } from '@/popup/ChooseCalendar';
import { RowItem } from '@/ui/chips/RowItem';
import { colors } from '@/ui/colors';
import { ListState } from '@/ui/lists/ListState';
import { reportStyles } from '../reportStyles';
import { ChoiceLine } from './ChoiceLine';
import { LearnClassList, useLearnClass } from './LearnClassList';

/** The students of a class, each with his works of a span of days. */
export function StudentReport() {
  const classes = useManagedClasses(['withGrade']);
  const choice = useLearnClass(classes.data ?? []);
  const [range, setRange] = useState(noRange);
  const query = useOneClassStudentSfsesReport({
    classId: choice.chosen?.id ?? '',
    gradeId: choice.chosen?.gradeDomain?.id ?? '',
    ...rangeBounds(range),
  });
  const students = useMemo(() => studentEntries(query.data?.qbJsons ?? []), [query.data]);
  return (
    <>
      <View style={[reportStyles.content, styles.head]}>
        <LearnClassList {...choice} />
        <ChoiceLine
          text={rangeText(range)}
          color={colors.primary}
          onPress={() => chooseCalendar({ submit: setRange })}
        />
      </View>
      {students.length === 0 ? (
        <ListState query={[classes, query]} emptyTitle="暂无学生数据" />
      ) : (
        <ScrollView
          contentContainerStyle={[reportStyles.content, styles.tiles]}
          refreshControl={<RefreshControl refreshing={false} onRefresh={() => void query.refetch()} />}
        >
          {students.map((item) => (
            <RowItem key={item.studentId} name={item.studentName} onPress={() => navigate('StudentDetail', { item })} />
          ))}
        </ScrollView>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  head: { paddingBottom: 10 },
  tiles: { paddingHorizontal: 10, flexDirection: 'row', flexWrap: 'wrap' },
});

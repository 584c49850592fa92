/*
 * Lists the students of one class for a span of days; a tap opens StudentDetail with that
 * student's entry. The managed classes feed useLearnClass, whose choice and the chosen range make
 * up the query. Class and range are kept here, not in the store.
 */
import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useManagedClasses } from '@/api/classes/classes';
import { useOneClassStudentSfsesReport } from '@/api/reports/learningReports';
import { studentEntries } from '@/domain/reports/studentHistory';
import { noRange, rangeBounds, rangeText } from '@/domain/time/calendar';
import { navigate } from '@/nav/navigation';
import { chooseCalendar } from '@/popup/choosers/ChooseCalendar';
import { StudentTiles } from '@/ui/chips/StudentTiles';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';
import { ListState } from '@/ui/lists/ListState';
import { reportStyles } from '../reportStyles';
import { ChoiceLine } from './ChoiceLine';
import { LearnClassList } from './LearnClassList';
import { useLearnClass } from './useLearnClass';

/** The students of a class, each with his works of a span of days. */
export function StudentReport() {
  // Asked for with their grade, because the query below needs the grade's id too.
  const classes = useManagedClasses(['withGrade']);
  // Gets an empty list until the classes have arrived.
  const choice = useLearnClass(classes.data ?? []);
  // Starts without limits; the calendar sheet hands its result straight to setRange, which renews
  // the query.
  const [range, setRange] = useState(noRange);
  // As long as no class is chosen, both ids are passed as empty strings.
  const query = useOneClassStudentSfsesReport({
    classId: choice.chosen?.id ?? '',
    gradeId: choice.chosen?.gradeDomain?.id ?? '',
    ...rangeBounds(range),
  });
  // Memoized on the answer, so choosing another range doesn't rebuild the entries until new data
  // comes.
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
        <View style={[column.list, reportStyles.full]}>
          <StudentTiles
            students={students}
            nameOf={({ studentName }) => studentName}
            onPress={(item) => navigate('StudentDetail', { item })}
            refresh={query.refetch}
          />
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({ head: { paddingBottom: 4 } });

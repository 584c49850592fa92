/*
 * Shows a chart for one student out of those the route brings. The row of chips and the sheet both
 * choose by place through `choose`, and the place gives the student id for the query. Until the
 * query has data, `ListState` stands where the chart will be.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useQueryStudentWeeksReport } from '@/api/classes/classStudents';
import { studentLabel } from '@/domain/classes/studentLabel';
import { useParams } from '@/nav/useParams';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { LinePage } from '@/ui/charts/LinePage';
import { ChipRow } from '@/ui/chips/ChipRow';
import { search_more } from '@/ui/images';
import { ListState } from '@/ui/lists/ListState';
import { reportStyles } from '../reportStyles';
import { openWeeklyStudentList } from './WeeklyStudentList';

/** One student's wrong questions, week by week. */
export default function WeeklyReport() {
  const { students, classId } = useParams('WeeklyReport');
  // The place is kept with the list it was chosen from, as it means nothing in another one.
  const [choice, setChoice] = useState({ students, index: 0 });
  // When the route brings a new list, the choice lapses in the same render: place 4 of an old list
  // becomes 0 and can't point beyond a new list of two.
  const index = choice.students === students ? choice.index : 0;
  const choose = (place: number) => setChoice({ students, index: place });
  // With no students the id is undefined.
  const query = useQueryStudentWeeksReport(classId, students[index]?.id);
  return (
    <View style={reportStyles.page}>
      <ChipRow
        look="pill"
        items={students}
        nameOf={studentLabel}
        isSelected={(_, place) => place === index}
        onPress={(_, place) => choose(place)}
        end={
          <ButtonImage
            source={search_more}
            accessibilityLabel="学生列表"
            style={styles.icon}
            containerStyle={styles.more}
            onPress={() => openWeeklyStudentList({ data: students, index, onIndexChanged: choose })}
          />
        }
      />
      <ScrollView contentContainerStyle={reportStyles.content}>
        <View style={styles.legend}>
          <Text style={reportStyles.grey}>纵向：错题(个)</Text>
          <Text style={reportStyles.grey}>横向：日期(周)</Text>
        </View>
        {query.data ? (
          <LinePage series={query.data.series} categories={query.data.categories} />
        ) : (
          <ListState query={query} empty={null} />
        )}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  more: { width: 44, height: '100%' },
  icon: { width: 20, height: 20 },
  legend: { height: 44, flexDirection: 'row', alignItems: 'center', gap: 24 },
});

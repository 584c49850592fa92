/*
 * Shows the students of one class as tiles and opens a report for the one pressed. The class comes
 * from the route or, without one, from the chips and menu above the tiles, which share one index.
 * Coming from the smart classroom, the tiles are repeated under a tab for each subject: the
 * students are the same, and the tab decides which subject goes along.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useManagedClasses } from '@/api/classes/classes';
import { useQueryClassStudents } from '@/api/evaluation/studentReports';
import { studentLabel } from '@/domain/classes/studentLabel';
import type { ListedStudent } from '@/domain/evaluation/studentReports';
import { navigate } from '@/nav/navigation';
import { useNavHeader } from '@/nav/useNavHeader';
import { useParams } from '@/nav/useParams';
import { useLoginUserGradeEditionSubject } from '@/store/loginState';
import { ChipRow } from '@/ui/chips/ChipRow';
import { ClassMenu } from '@/ui/chips/ClassMenu';
import { StudentTiles } from '@/ui/chips/StudentTiles';
import { colors } from '@/ui/colors';
import { TabView } from '@/ui/layout/TabView';
import { ListState } from '@/ui/lists/ListState';

/** A class's students, each the way to their own report. */
export default function StudentList() {
  const { isFromSmart, classId: givenId } = useParams('StudentList');
  const { subjects } = useLoginUserGradeEditionSubject();
  const managed = useManagedClasses();
  const classes = managed.data ?? [];
  const [index, setIndex] = useState(0);
  // A given class wins over the chosen one. Until the managed classes are read, `classes[0]` is
  // missing and the id is undefined.
  const students = useQueryClassStudents({ classId: givenId ?? classes[index]?.id, queryAppends: ['withXqUser'] });
  useNavHeader('数据画像');

  // Both target screens get the same params, with the picture's address lifted out of
  // `xquserDomain`.
  function open({ id, name, classId, sex, xquserDomain }: ListedStudent, subjectId?: string) {
    const student = { name, id, classId, headPortraitUrl: xquserDomain?.headPortraitUrl, sex };
    navigate(isFromSmart ? 'SmartClassroom' : 'Comprehensive', { subjectId, classId, student });
  }
  // `subject` is the place of a tab. Without tabs it is 0, so the first subject's id goes along,
  // or undefined if there is none. While there are no students, the read of the classes counts
  // too, unless the class was given.
  const grid = (subject: number) =>
    students.list.length === 0 ? (
      <ListState query={givenId ? students : [managed, students]} emptyTitle="暂无学生数据" />
    ) : (
      <StudentTiles
        students={students.list}
        nameOf={studentLabel}
        onPress={(student) => open(student, subjects[subject]?.id)}
        refresh={students.refetch}
      />
    );
  return (
    <View style={styles.page}>
      {!givenId && (
        <ChipRow
          items={classes}
          isSelected={(_, place) => place === index}
          onPress={(_, place) => setIndex(place)}
          end={<ClassMenu data={classes} index={index} onChangeIndex={setIndex} />}
        />
      )}
      {isFromSmart && subjects.length > 0 ? (
        <TabView data={subjects.map(({ name }) => name)} renderScene={grid} />
      ) : (
        grid(0)
      )}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.white } });

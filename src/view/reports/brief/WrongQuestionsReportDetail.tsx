/*
 * Shows a table of wrong questions for one class, chosen in a `ClassList`, with a button to export
 * it. The managed classes decide first between that page and a `ListState`, which is also given
 * what to show when there are none. `ClassList` gets the route's class and hands the choice to
 * `chosen`, from which `Brief` loads the students and builds both the table on screen and the one
 * for the file.
 */
import { useState } from 'react';
import { ScrollView, View } from 'react-native';
import { useManagedClasses } from '@/api/classes/classes';
import { useClassStudentsV2 } from '@/api/classes/classStudents';
import type { OrganClass } from '@/domain/classes/organClass';
import { briefAverage, briefTable } from '@/domain/reports/tables';
import { navigate } from '@/nav/navigation';
import { useHeaderButton } from '@/nav/useHeaderButton';
import { useNavHeader } from '@/nav/useNavHeader';
import { useParams } from '@/nav/useParams';
import { CreateButton } from '@/ui/buttons/CreateButton';
import { column } from '@/ui/layout/column';
import { EmptyComponent } from '@/ui/lists/EmptyComponent';
import { ListState } from '@/ui/lists/ListState';
import { StripedTable } from '@/ui/tables/StripedTable';
import { useClassManager } from '@/view/class_new/useClassManager';
import { ClassList } from '@/view/handwriting/lists/ClassList';
import { reportStyles } from '../reportStyles';
import { ShareTable } from '../ShareTable';
import { SummaryLine } from '../SummaryLine';
import { noClassesText } from './WrongQuestionsReport';

/** How many questions each student of a class got wrong, last week and in all. */
export default function WrongQuestionsReportDetail() {
  const { classId } = useParams('WrongQuestionsReportDetail');
  const classes = useManagedClasses();
  const { createClass } = useClassManager();
  // Empty until `ClassList` calls back, and no `Brief` is mounted before that.
  const [chosen, setChosen] = useState<OrganClass>();
  useNavHeader('错题简报');
  const noClasses = (
    <>
      <EmptyComponent title={noClassesText} />
      <CreateButton title="创建学习小组" onPress={createClass} />
    </>
  );
  return (
    <View style={reportStyles.page}>
      {classes.data?.length ? (
        <>
          <ClassList classId={classId} callback={setChosen} />
          {chosen && <Brief organClass={chosen} />}
        </>
      ) : (
        <ListState query={classes} empty={noClasses} />
      )}
    </View>
  );
}

function Brief({ organClass: { id: classId, name } }: { organClass: OrganClass }) {
  const { students, course, query } = useClassStudentsV2(classId);
  const hasStudents = students.length > 0;
  // Called before the early return, as hooks must run in the same order on every render; without
  // students it gets no title, as `WeeklyReport` would have nobody to show.
  useHeaderButton(hasStudents ? '历次周报' : undefined, () => navigate('WeeklyReport', { students, classId }));
  // An empty list may also mean that the query is still running or has failed, so `query` goes
  // along to tell these apart.
  if (!hasStudents) return <ListState query={query} emptyTitle="当前班级无学生，无法生成错题简报哦！" />;
  // The key makes a new scroll view for each class, so another class starts at the top.
  return (
    <>
      <ScrollView key={classId} style={reportStyles.full} contentContainerStyle={column.list}>
        <SummaryLine text={`平均错题  ${briefAverage(students)}`} />
        <View style={reportStyles.content}>
          <StripedTable {...briefTable(students, 'screen')} shares={[1, 1, 1, 1]} />
        </View>
      </ScrollView>
      <ShareTable
        title="下载表格"
        name={`${name}${course.subjectName ?? ''}错题简报`}
        table={briefTable(students, 'file')}
      />
    </>
  );
}

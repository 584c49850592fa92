/*
 * Shows a class's students in a table with their pens and offers to bind the pens of a group to
 * them. The class and the group come from the route parameters; the class's id drives the query,
 * the table and the actions for an empty class.
 */
import { StyleSheet, View } from 'react-native';
import { useOneManagerClassStudents } from '@/api/classes/classStudents';
import { useNavHeader } from '@/nav/useNavHeader';
import { useParams } from '@/nav/useParams';
import { Button } from '@/ui/buttons/Button';
import { colors } from '@/ui/colors';
import { usePageEnd } from '@/ui/layout/usePageEnd';
import { ListState } from '@/ui/lists/ListState';
import { bindPenGroup } from '@/view/class_new/bindPenGroup';
import { ClassTable } from '@/view/class_new/ClassTable';
import { EmptyClass } from '@/view/class_new/EmptyClass';
import { useClassManager } from '@/view/class_new/useClassManager';

/** The students of a class with their pens; gives them those of a group. */
export default function NewClassManagerDetail() {
  const { item, groupOrganId } = useParams('NewClassManagerDetail');
  const atEnd = usePageEnd();
  const { students, query } = useOneManagerClassStudents(item.id);
  const { createStudent, shareClass } = useClassManager();
  useNavHeader(item.name, colors.white);

  // An empty list can also mean that the students are still loading or failed to load. `ListState`
  // therefore gets the query as well as the invitation to fill the class, and the bind button
  // appears once there are students.
  if (students.length === 0) {
    const empty = <EmptyClass create={() => createStudent({ classId: item.id })} invite={() => shareClass(item.id)} />;
    return <ListState query={query} empty={empty} />;
  }
  return (
    <View style={styles.page}>
      <ClassTable classId={item.id} students={students} withPens />
      <Button title="分组绑定" enabled onPress={() => bindPenGroup(item, groupOrganId)} containStyle={atEnd} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
});

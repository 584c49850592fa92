/*
 * Loads the students of the class given in the route parameters and shows them in a table with
 * their pens. The button below opens the group binding for that class. A class without students
 * gets ways to create or invite some instead.
 */
import { StyleSheet, View } from 'react-native';
import { useOneManagerClassStudents } from '@/api/classes/classStudents';
import { useNavHeader } from '@/nav/useNavHeader';
import { useParams } from '@/nav/useParams';
import { FootButton } from '@/ui/buttons/FootButton';
import { colors } from '@/ui/colors';
import { ListState } from '@/ui/lists/ListState';
import { bindPenGroup } from '@/view/class_new/bindPenGroup';
import { ClassTable } from '@/view/class_new/ClassTable';
import { EmptyClass } from '@/view/class_new/EmptyClass';
import { useClassManager } from '@/view/class_new/useClassManager';

/** The students of a class with their pens; gives them those of a group. */
export default function NewClassManagerDetail() {
  // UnBindPenGroup passes the id of the school picked there as groupOrganId; it is undefined if
  // none was.
  const { item, groupOrganId } = useParams('NewClassManagerDetail');
  const { students, query } = useOneManagerClassStudents(item.id);
  const { createStudent, shareClass } = useClassManager();
  useNavHeader(item.name, colors.white);

  // The list may also be empty for want of an answer, so the query goes to ListState along with
  // the empty view. The hooks stand above this return because React needs them called in the same
  // order on each render.
  if (students.length === 0) {
    const empty = <EmptyClass create={() => createStudent({ classId: item.id })} invite={() => shareClass(item.id)} />;
    return <ListState query={query} empty={empty} />;
  }
  return (
    <View style={styles.page}>
      <ClassTable classId={item.id} students={students} withPens />
      <FootButton title="分组绑定" onPress={() => bindPenGroup(item, groupOrganId)} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.white } });

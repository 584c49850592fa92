/*
 * Shows one class with its students or, while there are none, the ways to get the first. The class
 * comes from the route's parameters; its id loads the students and goes along when one is created
 * or others are invited. The header button is set from here as well.
 */
import { useNavigation, type NavigationProp, type ParamListBase } from '@react-navigation/native';
import { useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useOneManagerClassStudents } from '@/api/classes/classStudents';
import { useBindPens } from '@/api/pens/pens';
import { useNavHeader } from '@/nav/useNavHeader';
import { useParams } from '@/nav/useParams';
import { AddButton } from '@/ui/buttons/AddButton';
import { CreateButton } from '@/ui/buttons/CreateButton';
import { colors } from '@/ui/colors';
import { ListState } from '@/ui/lists/ListState';
import { ClassActions } from './ClassActions';
import { ClassTable } from './ClassTable';
import { EmptyClass } from './EmptyClass';
import { useClassManager } from './useClassManager';

/** The students of one class, to be added, corrected and removed. */
export default function ClassManagerDetail() {
  const { item } = useParams('ClassManagerDetail');
  const classId = item.id;
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const { students, query } = useOneManagerClassStudents(classId);
  // One bound pen is enough to give the table its two pen columns and to let it scroll sideways.
  const withPens = useBindPens().length > 0;
  const { createStudent, shareClass } = useClassManager();
  useNavHeader(item.name, colors.white);
  // A layout effect runs before the screen is painted, so the header doesn't appear without its
  // button first. `ClassActions` reads the students by itself, which is why they aren't among the
  // dependencies.
  useLayoutEffect(() => {
    navigation.setOptions({ headerRight: () => <ClassActions organClass={item} /> });
  }, [navigation, item]);

  const create = () => createStudent({ classId });
  const invite = () => shareClass(classId);
  // `ListState` gets the query besides the picture for an empty class, because the query can tell
  // a class without students from one whose students haven't arrived.
  if (students.length === 0)
    return (
      <View style={styles.page}>
        <ListState query={query} empty={<EmptyClass create={create} invite={invite} />} />
      </View>
    );
  return (
    <View style={styles.page}>
      <ClassTable classId={classId} students={students} withPens={withPens}>
        <AddButton title="新建学生" containerStyle={styles.create} onPress={create} />
      </ClassTable>
      <CreateButton title="邀请进班" onPress={invite} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  create: { alignSelf: 'center', width: 160, marginVertical: 12 },
});

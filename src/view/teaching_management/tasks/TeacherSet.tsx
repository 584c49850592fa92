/*
 * Edits the subjects and grades of a teacher's existing task, which the route brings and from
 * which useTaskForm takes its first choices.
 */
import { StyleSheet, View } from 'react-native';
import { useAddKbSetMutation } from '@/api/research/kbSets';
import { ownerName } from '@/domain/research/openCourse';
import { useNavHeader } from '@/nav/useNavHeader';
import { useParams } from '@/nav/useParams';
import { FootButton } from '@/ui/buttons/FootButton';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';
import { FormScroll } from '@/ui/layout/FormScroll';
import { TaskForm, useTaskForm } from './TaskForm';

/** Changes a teacher's task. */
export default function TeacherSet() {
  const { item } = useParams('TeacherSet');
  useNavHeader(ownerName(item), colors.white);
  const form = useTaskForm(item);
  // The body names the teacher by userId and carries no task id, so the same mutation serves for
  // adding a task and for changing one.
  const save = () => useAddKbSetMutation.start(form.bodyFor(item.userId), { closes: true });
  return (
    <View style={styles.screen}>
      <FormScroll contentContainerStyle={column.form}>
        <TaskForm sections={form.sections} />
      </FormScroll>
      <FootButton title="确定" enabled={form.isWhole} onPress={save} />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colors.white } });

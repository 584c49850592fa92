import { ScrollView, StyleSheet, View } from 'react-native';
import { useAddKbSetMutation } from '@/api/research/kbSets';
import { ownerName } from '@/domain/research/openCourse';
import { useNavHeader } from '@/nav/useNavHeader';
import { useParams } from '@/nav/useParams';
import { FootButton } from '@/ui/buttons/FootButton';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';
import { TaskForm, useTaskForm } from './TaskForm';

/** Changes a teacher's task. */
export default function TeacherSet() {
  const { item } = useParams('TeacherSet');
  useNavHeader(ownerName(item), colors.white);
  const form = useTaskForm(item);
  const save = () => useAddKbSetMutation.start(form.bodyFor(item.userId), { closes: true });
  return (
    <View style={styles.screen}>
      <ScrollView contentContainerStyle={column.form}>
        <TaskForm sections={form.sections} />
      </ScrollView>
      <FootButton title="确定" enabled={form.isWhole} onPress={save} />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colors.white } });

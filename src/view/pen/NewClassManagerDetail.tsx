import { useRoute, type RouteProp } from '@react-navigation/native';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useOneManagerClassStudents } from '@/api/classStudents';
import type { OrganClass } from '@/domain/organClass';
import { useNavHeader } from '@/nav/useNavHeader';
import { Button } from '@/ui/Button';
import { colors } from '@/ui/colors';
import { bindPenGroup } from '../class_new/bindPenGroup';
import { ClassTable } from '../class_new/ClassTable';
import { EmptyClass } from '../class_new/EmptyClass';
import { useClassManager } from '../class_new/useClassManager';

interface Params {
  item: OrganClass;
  /** The school that the pens belong to. */
  groupOrganId: string;
}

/** The students of a class with their pens; gives them those of a group. */
export default function NewClassManagerDetail() {
  const { item, groupOrganId } = useRoute<RouteProp<{ NewClassManagerDetail: Params }>>().params;
  const { bottom } = useSafeAreaInsets();
  const { students, showEmpty } = useOneManagerClassStudents(item.id);
  const { createStudent, shareClass } = useClassManager();
  useNavHeader(item.name, colors.white);

  if (!showEmpty) return null;
  if (students.length === 0)
    return <EmptyClass create={() => createStudent({ classId: item.id })} invite={() => shareClass(item.id)} />;
  return (
    <View style={styles.page}>
      <ScrollView style={styles.table}>
        <ClassTable classId={item.id} students={students} withPens />
      </ScrollView>
      <Button
        title="分组绑定"
        enabled
        onPress={() => bindPenGroup(item, groupOrganId)}
        containStyle={[styles.bind, { marginBottom: bottom + 12 }]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  table: { flex: 1 },
  bind: { alignSelf: 'center', width: '92%', maxWidth: 480, marginTop: 12 },
});

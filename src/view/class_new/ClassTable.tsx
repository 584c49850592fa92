import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { ManagedClassHooks } from '@/api/classStudents';
import { penState, penTail, type ClassStudent } from '@/domain/classStudent';
import { confirm } from '@/popup/confirm';
import { colors } from '@/ui/colors';
import { ClassManagerStudentItem } from './ClassManagerStudentItem';
import { studentColumns, studentRowHeight } from './studentColumns';

interface ClassTableProps {
  classId: string;
  students: ClassStudent[];
  /** Tells whose pen is whose, too. */
  withPens: boolean;
}

/** The students of a class; a long press removes one. */
export function ClassTable({ classId, students, withPens }: ClassTableProps) {
  const itemWidth = useWindowDimensions().width - 2 * tableMargin;
  const width = studentColumns(itemWidth, withPens);
  const columns = [
    { title: '姓名', width: width.name },
    ...(withPens ? ['智能笔', 'mac地址'].map((title) => ({ title, width: width.pen })) : []),
    { title: '账号', width: width.account },
  ];

  async function remove({ id, name }: ClassStudent) {
    if (await confirm({ title: `确定要删除学生${name}吗？` }))
      ManagedClassHooks.useRemoveStudentFromClassMutation.start({ classId, studentIds: [id] });
  }
  return (
    <ScrollView horizontal scrollEnabled={withPens} contentContainerStyle={styles.table}>
      <View>
        <View style={styles.header}>
          {columns.map(({ title, width: columnWidth }, index) => (
            <Text key={title} style={[styles.title, index === 0 && styles.first, { width: columnWidth }]}>
              {title}
            </Text>
          ))}
        </View>
        {students.map((student, index) => (
          <ClassManagerStudentItem
            key={student.id}
            itemWidth={itemWidth}
            item={student}
            index={index}
            classId={student.classId}
            bind2={penState(student)}
            bind3={penTail(student)}
            showBind={withPens}
            onLongPress={() => void remove(student)}
          />
        ))}
      </View>
    </ScrollView>
  );
}

const tableMargin = 16;
const styles = StyleSheet.create({
  table: { paddingHorizontal: tableMargin },
  header: { height: studentRowHeight, flexDirection: 'row', alignItems: 'center' },
  title: { fontSize: 14, fontWeight: 'bold', color: colors.text, textAlign: 'center' },
  first: { paddingLeft: 8, textAlign: 'left' },
});

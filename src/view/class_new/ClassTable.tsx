import { memo, useDeferredValue, type ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { ManagedClassHooks } from '@/api/classes/classStudents';
import { penState, penTail, type ClassStudent } from '@/domain/classes/classStudent';
import { confirm } from '@/popup/confirm';
import { colors } from '@/ui/colors';
import { useRoom } from '@/ui/layout/room';
import { ClassManagerStudentItem } from './ClassManagerStudentItem';
import { studentColumns, studentRowHeight } from './studentColumns';

interface ClassTableProps {
  classId: string;
  students: ClassStudent[];
  /** Tells whose pen is whose, too. */
  withPens: boolean;
  /** Stands under the last student. */
  children?: ReactNode;
}

/** The students of a class; a long press removes one. */
export function ClassTable({ classId, students, withPens, children }: ClassTableProps) {
  const itemWidth = Math.min(useRoom().width - 2 * tableMargin, widest);
  const width = studentColumns(itemWidth, withPens);
  const columns = [
    { title: '姓名', width: width.name },
    ...(withPens ? ['智能笔', 'mac地址'].map((title) => ({ title, width: width.pen })) : []),
    { title: '账号', width: width.account },
  ];
  // A screenful at once, the others when there is time: a large class would keep the screen from opening.
  const shown = useDeferredValue(students, students.slice(0, screenful));
  return (
    <ScrollView>
      <ScrollView horizontal scrollEnabled={withPens} contentContainerStyle={styles.table}>
        <View>
          <View style={styles.header}>
            {columns.map(({ title, width: columnWidth }, index) => (
              <Text key={title} style={[styles.title, index === 0 && styles.first, { width: columnWidth }]}>
                {title}
              </Text>
            ))}
          </View>
          {shown.map((student, index) => (
            <Row
              key={student.id}
              student={student}
              index={index}
              classId={classId}
              withPens={withPens}
              itemWidth={itemWidth}
            />
          ))}
        </View>
      </ScrollView>
      {children}
    </ScrollView>
  );
}

async function remove(classId: string, { id, name }: ClassStudent) {
  if (await confirm({ title: `确定要删除学生${name}吗？` }))
    ManagedClassHooks.useRemoveStudentFromClassMutation.start({ classId, studentIds: [id] });
}

interface RowProps extends Pick<ClassTableProps, 'classId' | 'withPens'> {
  student: ClassStudent;
  index: number;
  itemWidth: number;
}

/** Remembered: of a large class, only the rows that changed are drawn anew. */
const Row = memo(({ student, index, classId, withPens, itemWidth }: RowProps) => (
  <ClassManagerStudentItem
    itemWidth={itemWidth}
    item={student}
    index={index}
    classId={student.classId}
    bind2={penState(student)}
    bind3={penTail(student)}
    showBind={withPens}
    onLongPress={() => void remove(classId, student)}
  />
));
Row.displayName = 'Row';

const screenful = 30;
const tableMargin = 16;
/** Keeps what belongs together in sight of each other on a tablet. */
const widest = 640;

const styles = StyleSheet.create({
  table: { flexGrow: 1, justifyContent: 'center', paddingHorizontal: tableMargin },
  header: { height: studentRowHeight, flexDirection: 'row', alignItems: 'center' },
  title: { fontSize: 14, fontWeight: 'bold', color: colors.text, textAlign: 'center' },
  first: { paddingLeft: 8, textAlign: 'left' },
});

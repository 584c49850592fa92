/*
 * Offers in the header what can be done with a whole class. Its students decide whether there is
 * anything to show, and the bound pens decide between a single download button and a menu. Both
 * ways lead to the same export of the student table.
 */
import { Image, StyleSheet, Text, View } from 'react-native';
import { useOneManagerClassStudents } from '@/api/classes/classStudents';
import { useBindPens } from '@/api/pens/pens';
import { studentTable } from '@/domain/classes/classStudent';
import type { OrganClass } from '@/domain/classes/organClass';
import { HeaderButton } from '@/nav/HeaderButton';
import { openScanner } from '@/nav/openScanner';
import { exportFile } from '@/service/files/XlsxExport';
import { PopoverMenu } from '@/ui/buttons/PopoverMenu';
import { RightMore } from '@/ui/buttons/RightMore';
import { colors } from '@/ui/colors';
import { class_menu } from '@/ui/images';
import { bindPenGroup } from './bindPenGroup';

const bindNotebook = ({ id: classId, name: className }: OrganClass) => openScanner({ classId, className });

/** The header button of a class: for teachers with a pen a menu, for others the table alone. */
export function ClassActions({ organClass }: { organClass: OrganClass }) {
  const { students } = useOneManagerClassStudents(organClass.id);
  const hasPens = useBindPens().length > 0;
  // Stands after the hooks, because React needs them to run in the same order on every render. A
  // class without students gets no button at all.
  if (students.length === 0) return null;

  function download() {
    const { header, rows } = studentTable(students, hasPens);
    // The press handler doesn't wait for the export, so `void` drops its result.
    void exportFile(organClass.name, header, rows);
  }
  if (!hasPens) return <HeaderButton title="下载表格" titleStyle={styles.download} onPress={download} />;
  // The order is tied to the pictures in `class_menu`, since entries, pictures and actions are
  // matched by index alone: 绑定智能本 is entry 1, is drawn with `class_menu[1]` and runs on
  // `onPress(1)`. If an entry moves, its picture has to move with it.
  const actions = [
    { title: '下载表格', run: download },
    { title: '绑定智能本', run: () => void bindNotebook(organClass) },
    { title: '批量绑笔', run: () => bindPenGroup(organClass) },
  ];
  return (
    <PopoverMenu
      trigger={<RightMore containerStyle={styles.more} />}
      accessibilityLabel="更多"
      optionsContainerStyle={styles.menu}
      options={actions.map(({ title }, index) => (
        <View key={title} style={styles.option}>
          <Image source={class_menu[index]} style={styles.icon} />
          <Text style={styles.optionText}>{title}</Text>
        </View>
      ))}
      onPress={(index) => actions[index]?.run()}
    />
  );
}

const styles = StyleSheet.create({
  download: { fontWeight: 'bold' },
  more: { height: 44, paddingHorizontal: 16, justifyContent: 'center' },
  menu: { width: 132 },
  option: { height: 42, paddingHorizontal: 14, flexDirection: 'row', alignItems: 'center', gap: 10 },
  icon: { width: 18, height: 18 },
  optionText: { fontSize: 14, color: colors.text },
});

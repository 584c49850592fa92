/*
 * Shows a table of students for one class of a work and exports it as a file. The class links are
 * read first; the class picked from them decides which students are read, and those fill the rows.
 * The chips and the class menu both set `wanted`, from which the shown class is derived on every
 * render. Sharing follows the same path with fetches of its own, so it also works before the
 * screen's reads are done.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { fetchClassLinks, useClassLinks } from '@/api/works/publishClasses';
import { fetchWorkStudents, useWorkStudents } from '@/api/works/workStudents';
import type { ClassLink } from '@/domain/works/publishing';
import { countCells, countHeader } from '@/domain/works/submissions';
import { currentOrigin } from '@/nav/origin';
import { useHeaderButton } from '@/nav/useHeaderButton';
import { useNavHeader } from '@/nav/useNavHeader';
import { useParams } from '@/nav/useParams';
import { exportFile } from '@/service/files/XlsxExport';
import { ChipRow } from '@/ui/chips/ChipRow';
import { ClassMenu } from '@/ui/chips/ClassMenu';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';
import { ListState } from '@/ui/lists/ListState';
import StudentCountItem from './StudentCountItem';

/** Who has handed a work in and whose is marked, class by class. */
export default function WorkCount() {
  const { name, classId, item } = useParams('WorkCount');
  const { qbId, isQbOrQbr, periodId } = item;
  useNavHeader(name, colors.white);
  // Starts as the class of the list the user came from, and may be undefined.
  const [wanted, setWanted] = useState(classId);
  // A wanted class that isn't among the links falls back to the first one; with no links at all
  // the result is undefined. Sharing uses the same rule, so the file is for the class that the
  // screen shows or would show.
  const shownOf = (links: ClassLink[]) => links.find((link) => link.classId === wanted) ?? links[0];
  const classes = useClassLinks(qbId, isQbOrQbr, periodId);
  const shown = shownOf(classes.list);
  // The hook runs on every render, so until the links have come it is called with an undefined
  // class id.
  const students = useWorkStudents(qbId, shown?.classId, periodId);
  const rows = students.data?.baseReports ?? [];

  /** Joins the screen's own reads, where they are still under way. */
  async function share() {
    // Has to be claimed before the awaits below, because the user may have moved on by the time
    // they finish.
    const from = currentOrigin().claim();
    const link = shown ?? shownOf(await fetchClassLinks(item, true));
    // Without a class there is nothing to ask for: the file then has the header row alone, and its
    // name begins with the work's name.
    const list = link ? await fetchWorkStudents(qbId, link.classId, periodId) : [];
    // Nothing is exported once the origin is no longer awaited. For class "A" and work "B" the
    // file is named "AB批改详情".
    if (from.isAwaited())
      await exportFile(`${link?.className ?? ''}${name}批改详情`, countHeader, list.map(countCells));
  }
  // A read that fails says so itself.
  useHeaderButton('分享', () => void share().catch(() => undefined));

  // The header row must stay the first child of the ScrollView, because stickyHeaderIndices pins
  // the child at 0.
  return (
    <View style={styles.page}>
      <ChipRow
        look="tab"
        items={classes.list}
        nameOf={({ className }) => className}
        isSelected={(link) => link === shown}
        onPress={(link) => setWanted(link.classId)}
        end={
          <ClassMenu
            data={classes.list}
            index={classes.list.indexOf(shown!)}
            onChangeIndex={(index) => setWanted(classes.list[index]?.classId)}
          />
        }
        style={column.list}
      />
      <ScrollView contentContainerStyle={[column.list, styles.table]} stickyHeaderIndices={[0]}>
        <StudentCountItem index={0} />
        {rows.map((student, place) => (
          <StudentCountItem key={student.id} index={place + 1} item={student} />
        ))}
        {rows.length === 0 && <ListState query={[classes, students]} emptyTitle="该班级还没有学生哦~" />}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  table: { paddingHorizontal: 12, paddingTop: 10, paddingBottom: 20 },
});

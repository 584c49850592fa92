/*
 * Provides a sheet in which a teacher is searched for by name and picked. The search text becomes
 * a parameter of the paged query, whose rows fill the list. A press on a row hides the sheet and
 * hands the teacher to `onInfoChanged`. Callers open the sheet through `selectTeacher`, as the
 * component is not exported.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useQueryMicroLessonsTeachersPage } from '@/api/lessons/microLessonTeachers';
import type { MicroLessonTeacher } from '@/domain/lessons/microLesson';
import { defineSheet, type PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { useLoginUserStudent } from '@/store/loginState';
import { colors } from '@/ui/colors';
import { SearchField } from '@/ui/inputs/SearchField';
import { column } from '@/ui/layout/column';
import { LoadingMoreStatus } from '@/ui/lists/LoadingMore';
import { PagedList } from '@/ui/lists/PagedList';
import { ListItemItem } from '@/ui/rows/ListItemItem';

export const popSelectTeacherComponentName = 'PopSelectTeacher';

interface PopSelectTeacherProps extends PopupProps {
  /**
   * The `id` of the teacher, not the `teacherId`: it is compared with `item.id` to mark the chosen
   * row.
   */
  selectId?: string;
  /** Only those of the child's school. */
  needOrgan?: boolean;
  /**
   * Gets the whole teacher, so the caller can keep the name for display beside the ids. Closing
   * the sheet by its frame does not call it.
   */
  onInfoChanged: (teacher: MicroLessonTeacher) => void;
}

/** The teachers who have lessons. */
function PopSelectTeacher({ selectId, needOrgan, onInfoChanged, hide, hideThen }: PopSelectTeacherProps) {
  const [search, setSearch] = useState('');
  const organId = useLoginUserStudent()?.organDomain?.id;
  // An empty search is turned into undefined, so that no name is asked for instead of the name ''.
  // The school goes in only with `needOrgan`, and is undefined even then for a child without one.
  const query = useQueryMicroLessonsTeachersPage({
    teacherName: search || undefined,
    organId: needOrgan ? organId : undefined,
  });

  // The choice is given to `hideThen` and not reported at once, which ties it to the hiding of the
  // sheet.
  function row({ item }: { item: MicroLessonTeacher }) {
    return (
      <ListItemItem
        name={item.teacherName}
        isSelected={item.id === selectId}
        onPress={() => hideThen(() => onInfoChanged(item))}
      >
        <Text style={styles.school} numberOfLines={1}>
          {item.organDomain?.name}
        </Text>
      </ListItemItem>
    );
  }
  return (
    <SheetFrame title="选择老师" hide={hide} style={styles.sheet}>
      <View style={[column.form, styles.body]}>
        <SearchField value={search} onChangeText={setSearch} placeholder="输入老师姓名" />
        <PagedList
          query={query}
          renderItem={row}
          emptyTitle="暂无老师数据"
          endStatus={LoadingMoreStatus.compelete}
          onEndReachedThreshold={0.1}
          keyboardShouldPersistTaps="handled"
        />
      </View>
    </SheetFrame>
  );
}

export const selectTeacher = defineSheet(popSelectTeacherComponentName, PopSelectTeacher);

const styles = StyleSheet.create({
  sheet: { height: 550 },
  body: { flex: 1, paddingHorizontal: 16, gap: 8 },
  school: { flexShrink: 1, fontSize: 14, color: colors.hint },
});

/*
 * Offers teachers in a sheet, lets several be ticked, and assigns them to one course of a class.
 * The typed mobile narrows the list once it is a valid number, and the ticked ids are kept apart
 * from the list. Confirming turns these ids into relations, sends them in one mutation and then
 * closes the sheet.
 */
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { setClassCourseTeacherRelationMutation } from '@/api/classes/courseTeachers';
import { useOrganUser } from '@/api/classes/teachers';
import { regMobile } from '@/config/constants';
import { typedMobile } from '@/domain/account/mobile';
import { toggled } from '@/domain/toggled';
import { defineSheet, type PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { colors } from '@/ui/colors';
import { AutoBlurContainer } from '@/ui/inputs/AutoBlurContainer';
import { SearchField } from '@/ui/inputs/SearchField';
import { column } from '@/ui/layout/column';
import { LoadingMoreStatus } from '@/ui/lists/LoadingMore';
import { PagedList } from '@/ui/lists/PagedList';
import { CheckRow } from '@/ui/rows/CheckRow';

export const popUpdateClassSubjectComponentName = 'UpdateClassSubjectTeacher';

/**
 * Shared by the row style and getItemLayout, which must agree, or the list would scroll to wrong
 * offsets. Row 3 starts at 3 * 48 = 144.
 */
const rowHeight = 48;

interface UpdateClassSubjectTeacherProps extends PopupProps {
  title: string;
  courseId: string;
  classId: string;
  /** Teachers who are not offered: they teach the class already. */
  hasSetList: string[];
}

/** Picks further teachers for a subject of a class from the school's staff. */
function UpdateClassSubjectTeacher({ title, courseId, classId, hasSetList, hide }: UpdateClassSubjectTeacherProps) {
  const [mobile, setMobile] = useState('');
  // Ids and not rows: a tick outlasts a new search, so teachers found by different numbers can be
  // sent together. Ticked teachers who are not in the current list are sent too.
  const [chosen, setChosen] = useState<string[]>([]);
  // While the number is incomplete the query gets no mobile and is not narrowed; the hint below
  // the field shows as soon as something is typed that does not pass.
  const isMobile = regMobile.test(mobile);
  const query = useOrganUser({ notIds: hasSetList, mobiles: isMobile ? [mobile] : undefined });

  // One entry for each ticked teacher, all with the same course: ['a', 'b'] becomes two entries
  // that differ only in teacherId. The class is given once, beside them.
  const ccts = chosen.map((teacherId) => ({ courseId, teacherId }));
  // Hides only after the send has resolved; if it rejects, the sheet stays open with the ticks in
  // place.
  const submit = () => setClassCourseTeacherRelationMutation.send({ ccts, classId }).then(hide);

  return (
    <SheetFrame
      title={title}
      hide={hide}
      confirm={{ enabled: chosen.length > 0, onPress: submit }}
      style={styles.panel}
    >
      <AutoBlurContainer style={styles.body}>
        <SearchField
          value={mobile}
          onChangeText={(text) => setMobile(typedMobile(text))}
          placeholder="请输入手机号进行搜索"
          keyboardType="phone-pad"
          containerStyle={styles.search}
        />
        {mobile !== '' && !isMobile && <Text style={styles.hint}>请输入正确的手机号</Text>}
        <PagedList
          query={query}
          emptyTitle="暂无老师数据"
          endStatus={LoadingMoreStatus.compelete}
          onEndReachedThreshold={0.1}
          getItemLayout={(_, index) => ({ index, length: rowHeight, offset: rowHeight * index })}
          keyboardShouldPersistTaps="handled"
          renderItem={({ item }) => (
            <CheckRow
              style={styles.row}
              name={item.name}
              note={item.mobile}
              checked={chosen.includes(item.id)}
              onPress={() => setChosen(toggled(chosen, item.id))}
            />
          )}
        />
      </AutoBlurContainer>
    </SheetFrame>
  );
}

export const updateClassSubjectTeacher = defineSheet(popUpdateClassSubjectComponentName, UpdateClassSubjectTeacher);

const styles = StyleSheet.create({
  panel: { height: 450 },
  body: { flex: 1, ...column.form },
  search: { marginHorizontal: 16, marginBottom: 8 },
  hint: { marginHorizontal: 30, marginBottom: 8, fontSize: 12, color: colors.danger },
  row: { height: rowHeight, paddingHorizontal: 20 },
});

/*
 * Gives a teacher a new task in a sheet: the teacher is picked, subjects and grades are ticked,
 * and the confirmation sends them. The teacher is held here and the ticks in useTaskForm, whose
 * bodyFor joins both into one request. The sheet can be confirmed only with a teacher chosen and
 * the form whole.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAddKbSetMutation } from '@/api/research/kbSets';
import type { Named } from '@/domain/account/user';
import { defineSheet, type PopupProps } from '@/popup/define';
import { PopTitleItem } from '@/popup/rows/PopTitleItem';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { column } from '@/ui/layout/column';
import { FormScroll } from '@/ui/layout/FormScroll';
import { Choice, Pill } from '@/view/smart_teaching/filters/Pill';
import { chooseTeacher } from '@/view/smart_teaching/pickers/TeacherPicker';
import { TaskForm, useTaskForm } from './TaskForm';

export const popAddTeacherSetComponentName = 'PopAddTeacherSet';

/**
 * hasSetList holds the user ids of teachers who have a task already, and is passed on to the
 * teacher picker.
 */
function PopAddTeacherSet({ hasSetList, hide }: PopupProps & { hasSetList: string[] }) {
  const [teacher, setTeacher] = useState<Named>();
  const form = useTaskForm();
  const pick = () =>
    chooseTeacher({ title: '选择教师', hasSetList, selectId: teacher?.id, hideClear: true, onInfoChanged: setTeacher });
  // The sheet is hidden only after the request has succeeded, so a refused one leaves it open with
  // its choices intact.
  const onPress = () => teacher && useAddKbSetMutation.send(form.bodyFor(teacher.id)).then(hide);
  return (
    <SheetFrame
      title="新增任务"
      hide={hide}
      confirm={{ enabled: !!teacher && form.isWhole, onPress }}
      style={styles.panel}
    >
      <FormScroll contentContainerStyle={column.form}>
        <View style={styles.teacher}>
          <PopTitleItem title="教师" needDot containerStyle={styles.title} />
          <Pill hasArrow onPress={pick}>
            <Choice name="请选择教师" chosen={teacher?.name} />
          </Pill>
        </View>
        <TaskForm sections={form.sections} needDot />
      </FormScroll>
    </SheetFrame>
  );
}

export const addTeacherSet = defineSheet(popAddTeacherSetComponentName, PopAddTeacherSet);

const styles = StyleSheet.create({
  panel: { height: 540 },
  teacher: { gap: 16, flexDirection: 'row', alignItems: 'center' },
  title: { minWidth: 0, paddingLeft: 16 },
});

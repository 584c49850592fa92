/*
 * Offers a sheet for adding a teacher. `TeacherFields` edits a draft that starts empty,
 * `isComplete` decides whether it can be confirmed, and `formOf` turns it into what the mutation
 * sends. Changes to the draft are reported to the frame as unsaved.
 */
import { StyleSheet } from 'react-native';
import { addTeacherMutation } from '@/api/classes/teachers';
import { emptyTeacher, formOf, isComplete } from '@/domain/classes/staff';
import { defineSheet, type PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { useDraft } from '@/ui/inputs/useDraft';
import { TeacherFields } from './TeacherFields';

export const createTeacherComponentName = 'CreateTeacher';

const sections = {
  subjects: { title: '请选择主教学科', rowCount: 4 },
  grades: { title: '请选择主教年级', rowCount: 3 },
  editions: { title: '请选择版本', rowCount: 2 },
};

/** Adds a teacher to the school. */
function CreateTeacher({ hide }: PopupProps) {
  const { draft, change, isChanged } = useDraft(emptyTeacher);
  // `hide` runs only when the request succeeds; after a failure the sheet stays open with the
  // draft as it was.
  const submit = () => addTeacherMutation.send({ ...formOf(draft), status: 0 }).then(hide);
  return (
    <SheetFrame
      title="新增老师"
      hide={hide}
      confirm={{ title: '完成', enabled: isComplete(draft), onPress: submit }}
      isUnsaved={isChanged}
      style={styles.panel}
    >
      <TeacherFields draft={draft} change={change} sections={sections} hideEmpty />
    </SheetFrame>
  );
}

export const createTeacher = defineSheet(createTeacherComponentName, CreateTeacher);

const styles = StyleSheet.create({ panel: { height: 600 } });

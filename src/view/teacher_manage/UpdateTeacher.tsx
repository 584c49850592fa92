import { StyleSheet } from 'react-native';
import {
  updateUserOrganV2Mutation,
  useOrganOwnUser,
  useQueryUserOwnUseOrganRoles,
  type TeacherFilter,
} from '@/api/classes/teachers';
import { draftOf, formOf, isComplete, type OrganTeacher, type TeacherDraft } from '@/domain/classes/staff';
import { defineSheet, type PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { teachingSections } from '@/service/gradeSubjectEdition/TeachingChips';
import { useDraft } from '@/ui/inputs/useDraft';
import { TeacherFields } from './TeacherFields';

export const UpdateTeachertComponentName = 'UpdateTeacher';

interface Edited {
  teacher: OrganTeacher;
  /** Of the list in which the teacher stands: a form that is opened right after a save follows it. */
  filter: TeacherFilter;
}

/** Changes what the school has of a teacher. */
function UpdateTeacher({ teacher: opened, filter, hide }: Edited & PopupProps) {
  const teacher = useOrganOwnUser(filter).list.find(({ id }) => id === opened.id) ?? opened;
  const { id, userId, status, userDomain } = teacher;
  const { draft: changes, change, isChanged } = useDraft<Partial<TeacherDraft>>({});
  const heldRoles = useQueryUserOwnUseOrganRoles(userId);
  const draft = { ...draftOf(teacher), roleIds: heldRoles.list.map(({ organRoleId }) => organRoleId), ...changes };

  const submit = () => updateUserOrganV2Mutation.send({ id, ...formOf(draft), status }).then(hide);
  return (
    <SheetFrame
      hide={hide}
      confirm={{ enabled: isComplete(draft), onPress: submit }}
      isUnsaved={isChanged}
      style={styles.panel}
    >
      <TeacherFields
        draft={draft}
        change={change}
        isMobileFixed={!!userDomain?.mobile}
        heldRoles={heldRoles}
        sections={teachingSections}
      />
    </SheetFrame>
  );
}

export const updateTeacher = defineSheet(UpdateTeachertComponentName, UpdateTeacher);

const styles = StyleSheet.create({ panel: { height: 600 } });

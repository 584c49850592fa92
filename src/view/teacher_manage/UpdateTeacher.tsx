import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { updateUserOrganV2Mutation, useQueryUserOwnUseOrganRoles } from '@/api/classes/teachers';
import { draftOf, formOf, isComplete, type OrganTeacher } from '@/domain/classes/staff';
import { defineSheet, type PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { teachingSections } from '@/service/gradeSubjectEdition/TeachingChips';
import { TeacherFields } from './TeacherFields';

export const UpdateTeachertComponentName = 'UpdateTeacher';

/** Changes what the school has of a teacher. */
function UpdateTeacher({ teacher, hide }: { teacher: OrganTeacher } & PopupProps) {
  const { id, userId, status, userDomain } = teacher;
  const [draft, setDraft] = useState(() => draftOf(teacher));
  const heldRoles = useQueryUserOwnUseOrganRoles(userId);
  const roles = heldRoles.list;
  useEffect(() => {
    if (roles.length > 0) setDraft((before) => ({ ...before, roleIds: roles.map(({ organRoleId }) => organRoleId) }));
  }, [roles]);

  const submit = () => updateUserOrganV2Mutation.send({ id, ...formOf(draft), status }).then(hide);
  return (
    <SheetFrame hide={hide} confirm={{ enabled: isComplete(draft), onPress: submit }} style={styles.panel}>
      <TeacherFields
        draft={draft}
        change={(fields) => setDraft((before) => ({ ...before, ...fields }))}
        isMobileFixed={!!userDomain?.mobile}
        heldRoles={heldRoles}
        sections={teachingSections}
      />
    </SheetFrame>
  );
}

export const updateTeacher = defineSheet(UpdateTeachertComponentName, UpdateTeacher);

const styles = StyleSheet.create({ panel: { height: 600 } });

/*
 * Edits one teacher in a sheet. The starting values are the last sent draft if the list may have
 * missed it, else the list's teacher; the roles are judged separately. The user's changes are kept
 * apart and laid over these on each render, so a late reply with the roles still comes through
 * until the roles are changed.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { sentTeachers, updateUserOrganV2Mutation, useQueryUserOwnUseOrganRoles } from '@/api/classes/teachers';
import { draftOf, formOf, isComplete, type OrganTeacher, type TeacherDraft } from '@/domain/classes/staff';
import { defineSheet, type PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { teachingSections } from '@/service/gradeSubjectEdition/TeachingChips';
import { useDraft } from '@/ui/inputs/useDraft';
import { TeacherFields } from './TeacherFields';

export const UpdateTeachertComponentName = 'UpdateTeacher';

interface Edited {
  teacher: OrganTeacher;
  /** When the list had him so: the last edit may not have reached it. */
  readAt: number;
}

/** Changes what the school has of a teacher. */
function UpdateTeacher({ teacher, readAt, hide }: Edited & PopupProps) {
  const { id, userId, status, userDomain } = teacher;
  const { draft: changes, change, isChanged } = useDraft<Partial<TeacherDraft>>({});
  const heldRoles = useQueryUserOwnUseOrganRoles(userId);
  const sentBefore = (time: number) => sentTeachers.missingAt(time).find((sent) => sent.id === id)?.draft;
  // Looked up once, at the first render, so the starting values cannot switch while the sheet is
  // open.
  const [left] = useState(() => sentBefore(readAt));
  // The roles are read only now.
  const [leftRoles] = useState(() => sentBefore(Date.now())?.roleIds);
  const roleIds = leftRoles ?? heldRoles.list.map(({ organRoleId }) => organRoleId);
  // Later spreads win: the roles replace those of the starting draft, and the user's changes
  // replace both.
  const draft = { ...(left ?? draftOf(teacher)), roleIds, ...changes };

  // The order matters: if the send rejects, the draft is not recorded as sent and the sheet stays
  // open.
  async function submit() {
    await updateUserOrganV2Mutation.send({ id, ...formOf(draft), status });
    sentTeachers.add({ id, draft });
    hide();
  }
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

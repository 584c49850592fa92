/*
 * Opens a sheet where a teacher picks grades, subjects and editions together. The choice starts
 * from the login store and is edited as a local draft; confirming sends the ids of the three lists
 * in one request and then closes the sheet.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useUpdateGradeEditionSubjectMutation } from '@/api/account/account';
import { idsOf } from '@/domain/account/user';
import type { GradeSubjectEdition } from '@/domain/classes/gradeSubjectEdition';
import { defineSheet, type PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { TeachingChips, teachingSections } from '@/service/gradeSubjectEdition/TeachingChips';
import { useLoginUserGradeEditionSubject } from '@/store/loginState';
import { FormScroll } from '@/ui/layout/FormScroll';

const updateGradeEditionSubjectComponentName = 'UpdateGradeEditionSubject';

/** What the teacher teaches, all at once; nothing changes before "确定". */
function UpdateGradeEditionSubject({ hide }: PopupProps) {
  const { subjects, grades, editions } = useLoginUserGradeEditionSubject();
  // The store's lists seed the draft on the first render only, so a later store update does not
  // overwrite what is being picked. Hiding the sheet drops the draft.
  const [choice, setChoice] = useState<GradeSubjectEdition>({ subjects, grades, editions });
  return (
    <SheetFrame hide={hide} confirm={{ onPress: () => submit(choice).then(hide) }} style={styles.panel}>
      <FormScroll style={styles.body}>
        <TeachingChips value={choice} onChange={setChoice} sections={teachingSections} isBackground />
      </FormScroll>
    </SheetFrame>
  );
}

/**
 * The three lists go out complete, including those left unchanged. The returned promise is what
 * the sheet waits for: it hides after success and stays open with the draft if the send rejects.
 */
const submit = ({ grades, subjects, editions }: GradeSubjectEdition) =>
  useUpdateGradeEditionSubjectMutation.send({
    gradeIds: idsOf(grades),
    subjectIds: idsOf(subjects),
    editionIds: idsOf(editions),
  });

/**
 * Callers open the sheet through this function and need not render the component themselves.
 */
export const modifyGradeEditionSubject = defineSheet(updateGradeEditionSubjectComponentName, UpdateGradeEditionSubject);

const styles = StyleSheet.create({ panel: { height: 500 }, body: { flex: 1 } });

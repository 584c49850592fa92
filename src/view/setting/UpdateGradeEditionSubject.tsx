import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useUpdateGradeEditionSubjectMutation } from '@/api/account/account';
import { idsOf, type GradeSubjectEdition } from '@/domain/classes/gradeSubjectEdition';
import { BottomSheet } from '@/popup/BottomSheet';
import { openSheet } from '@/popup/open';
import { SheetFrame } from '@/popup/SheetFrame';
import { TeachingChips, teachingSections } from '@/service/gradeSubjectEdition/TeachingChips';
import { useLoginUserGradeEditionSubject } from '@/store/loginState';

const updateGradeEditionSubjectComponentName = 'UpdateGradeEditionSubject';

const hide = (callback?: () => void) => BottomSheet.hide(updateGradeEditionSubjectComponentName, callback);

/** What the teacher teaches, all at once; nothing changes before "确定". */
function UpdateGradeEditionSubject({ submit }: { submit: (choice: GradeSubjectEdition) => void }) {
  const { subjects, grades, editions } = useLoginUserGradeEditionSubject();
  const [choice, setChoice] = useState<GradeSubjectEdition>({ subjects, grades, editions });
  return (
    <SheetFrame hide={() => hide()} confirm={{ onPress: () => submit(choice) }} style={styles.panel}>
      <ScrollView style={styles.body}>
        <TeachingChips value={choice} onChange={setChoice} sections={teachingSections} isBackground />
      </ScrollView>
    </SheetFrame>
  );
}

const submit = ({ grades, subjects, editions }: GradeSubjectEdition) =>
  hide(() =>
    useUpdateGradeEditionSubjectMutation.start({
      gradeIds: idsOf(grades),
      subjectIds: idsOf(subjects),
      editionIds: idsOf(editions),
    }),
  );

export const modifyGradeEditionSubject = () =>
  openSheet(updateGradeEditionSubjectComponentName, UpdateGradeEditionSubject, { submit });

const styles = StyleSheet.create({ panel: { height: 500 }, body: { flex: 1 } });

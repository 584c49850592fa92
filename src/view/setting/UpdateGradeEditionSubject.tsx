import { useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions } from 'react-native';
import { useUpdateGradeEditionSubjectMutation } from '@/api/account';
import { idsOf, type GradeSubjectEdition } from '@/domain/gradeSubjectEdition';
import { BottomSheet } from '@/popup/BottomSheet';
import { openSheet } from '@/popup/open';
import { SheetFrame } from '@/popup/SheetFrame';
import { GradeSubjectEditionChips } from '@/service/gradeSubjectEdition/GradeSubjectEditionChips';
import { useLoginUserGradeEditionSubject, useLoginUserInfo } from '@/store/loginState';

const updateGradeEditionSubjectComponentName = 'UpdateGradeEditionSubject';

const sections = {
  subjects: { title: '选择学科', rowCount: 4 },
  grades: { title: '选择年级', rowCount: 3 },
  editions: { title: '选择版本', rowCount: 3 },
};

const hide = (callback?: () => void) => BottomSheet.hide(updateGradeEditionSubjectComponentName, callback);

/** What the teacher teaches, all at once; nothing changes before "确定". */
function UpdateGradeEditionSubject({ submit }: { submit: (choice: GradeSubjectEdition) => void }) {
  const organId = useLoginUserInfo()?.organDomain?.id;
  const { subjects, grades, editions } = useLoginUserGradeEditionSubject();
  const [choice, setChoice] = useState<GradeSubjectEdition>({ subjects, grades, editions });
  const { width } = useWindowDimensions();
  return (
    <SheetFrame hide={() => hide()} confirm={{ onPress: () => submit(choice) }} style={styles.panel}>
      <ScrollView style={styles.body}>
        <GradeSubjectEditionChips
          organId={organId}
          value={choice}
          onChange={setChoice}
          sections={sections}
          maxWidth={width}
          isBackground
        />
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

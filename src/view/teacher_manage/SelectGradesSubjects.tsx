/*
 * Lets the user pick grades and subjects in a sheet and hands them back to the caller. The choice
 * starts from the caller's userData and lives in the sheet's own state, so closing without
 * confirming changes nothing outside. Confirming needs at least one grade or subject.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { nothingTaught, type GradeSubjectEdition } from '@/domain/classes/gradeSubjectEdition';
import { defineSheet, type PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { TeachingChips, teachingSections } from '@/service/gradeSubjectEdition/TeachingChips';

export const selectGradesSubjectsComponentName = 'SelectGradesSubjects';

/**
 * The undefined key overrides the shared editions entry; the other sections stay as they are.
 */
const sections = { ...teachingSections, editions: undefined };

/** One grade and one subject at most, each as a list. */
type Choice = Pick<GradeSubjectEdition, 'grades' | 'subjects'>;

interface SelectGradesSubjectsProps extends PopupProps {
  userData: Choice;
  submit: (choice: Choice) => void;
}

function SelectGradesSubjects({ userData, submit, hide, hideThen }: SelectGradesSubjectsProps) {
  // The chips work on a whole value, so nothingTaught fills what userData lacks. It has to come
  // first, or it would overwrite the caller's choice.
  const [choice, setChoice] = useState({ ...nothingTaught, ...userData });
  const { grades, subjects } = choice;
  return (
    <SheetFrame
      hide={hide}
      confirm={{
        enabled: grades.length + subjects.length > 0,
        onPress: () => hideThen(() => submit({ grades, subjects })),
      }}
      style={styles.panel}
    >
      <ScrollView style={styles.body}>
        <TeachingChips value={choice} onChange={setChoice} sections={sections} isSingle />
      </ScrollView>
    </SheetFrame>
  );
}

export const selectGradesSubjects = defineSheet(selectGradesSubjectsComponentName, SelectGradesSubjects);

const styles = StyleSheet.create({ panel: { height: 600 }, body: { flex: 1 } });

/*
 * Lets the user pick a grade and a subject in a sheet and reports them as two positions. Turning a
 * wheel changes local state only, so the caller hears nothing until the user saves. The positions
 * count in the lists exactly as passed, so a caller that puts an extra entry in front must shift
 * them both ways.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { defineSheet, type PopupProps } from '@/popup/define';
import { clearing, SaveBar } from '@/popup/sheets/SaveBar';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { WheelViewV } from '@/ui/inputs/WheelViewV';
import { column } from '@/ui/layout/column';

export const chooseGradeSubjectComponentName = 'ChooseGradeSubject';

interface ChooseGradeSubjectProps extends PopupProps {
  grades: { name: string }[];
  subjects: { name: string }[];
  gradeIndex: number;
  subjectIndex: number;
  /** Offered in place of leaving without a choice. */
  clear?: () => void;
  submit: (gradeIndex: number, subjectIndex: number) => void;
}

/** A grade and a subject on two wheels. What the user chose is told once the sheet has closed. */
function ChooseGradeSubject({ grades, subjects, clear, submit, hide, hideThen, ...start }: ChooseGradeSubjectProps) {
  // The passed indexes are only starting values; changing them while the sheet is open has no
  // effect.
  const [gradeIndex, setGradeIndex] = useState(start.gradeIndex);
  const [subjectIndex, setSubjectIndex] = useState(start.subjectIndex);
  // With `clear` the bar gets a clearing action in place of cancel. `SheetFrame` receives the
  // plain `hide` in either case.
  const leaving = clear ? clearing(() => hideThen(clear)) : { cancel: hide };
  // The wheel is set by name but read by position: the handler ignores the value and keeps the
  // index.
  const wheel = (entries: { name: string }[], index: number, turn: (index: number) => void) => (
    <WheelViewV
      data={entries.map(({ name }) => name)}
      selectedValue={entries[index]?.name}
      onValueChange={(_, chosen) => turn(chosen)}
      style={styles.wheel}
    />
  );
  const save = () => hideThen(() => submit(gradeIndex, subjectIndex));
  return (
    <SheetFrame hide={hide} header={<SaveBar name="选择年级和学科" {...leaving} save={save} />}>
      <View style={styles.wheels}>
        {wheel(grades, gradeIndex, setGradeIndex)}
        {wheel(subjects, subjectIndex, setSubjectIndex)}
      </View>
    </SheetFrame>
  );
}

export const chooseGradeSubject = defineSheet(chooseGradeSubjectComponentName, ChooseGradeSubject);

const styles = StyleSheet.create({
  wheels: { ...column.form, paddingHorizontal: 25, flexDirection: 'row' },
  wheel: { flex: 1, height: 200 },
});

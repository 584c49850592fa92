/*
 * Shows the chosen grade and subject as a pill and opens one picker over both, whose choice comes
 * back through submit and is stored as two indexes; clearing is the same submit with 0 for each.
 */
import { chooseGradeSubject } from '@/view/smart_teaching/filters/ChooseGradeSubject';
import { Pill } from '@/view/smart_teaching/filters/Pill';
import { useGradeSubject } from './managementFilters';

export function GradeSubject() {
  const filter = useGradeSubject();
  function submit(grade: number, subject: number) {
    filter.setSubjectIndex(subject);
    filter.setGradeIndex(grade);
  }
  const open = () =>
    chooseGradeSubject({
      grades: filter.totalGrades,
      gradeIndex: filter.gradeIndex,
      subjects: filter.totalSubjects,
      subjectIndex: filter.subjectIndex,
      submit,
      clear: filter.hideClear ? undefined : () => submit(0, 0),
    });
  return (
    <Pill hasArrow onPress={open}>
      {filter.showName}
    </Pill>
  );
}

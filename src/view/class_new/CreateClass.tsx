/*
 * Collects what a new study group needs and creates it. The choices are the teacher's own grades
 * and subjects, or those of the school where an own list is empty. Grade, term and subject are
 * kept as indexes into the lists shown, so an index means something else once its list changes.
 * Submitting checks the input, looks up the course for grade and subject, sends the class and then
 * hides the sheet.
 */
import { useState } from 'react';
import { Keyboard, ScrollView, StyleSheet } from 'react-native';
import { useOrganGrades, useOrganSubjects } from '@/api/account/organs';
import { fetchGradeCourses, useCreateClassMutation, useGradeCourses, type NewClass } from '@/api/classes/classes';
import type { Named } from '@/domain/account/user';
import { defineSheet, type PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { Toast } from '@/popup/Toast';
import { useLoginUserGradeEditionSubject, useLoginUserInfo } from '@/store/loginState';
import { AutoBlurContainer } from '@/ui/inputs/AutoBlurContainer';
import { FormInput } from '@/ui/inputs/FormInput';
import { column } from '@/ui/layout/column';
import { FoldedChips } from './FoldedChips';

export const createClassComponentName = 'CreateClass';

/**
 * The place in this list is what gets sent: 0 for 上学期, 1 for 下学期.
 */
const terms = [{ name: '上学期' }, { name: '下学期' }];
const gradesInRow = 3;
const subjectsInRow = 4;
/**
 * Shared by both queries and kept outside the hook, so that it is the same object on every render.
 */
const background = { isBackground: true };

/** The teacher's own grades and subjects, or else those of the school, where a subject decides on the grades. */
function useChoices(subjectIndex: number) {
  const own = useLoginUserGradeEditionSubject();
  const organId = useLoginUserInfo()?.organDomain?.id;
  const hasSubjects = own.subjects.length > 0;
  const hasGrades = own.grades.length > 0;
  // The school's id is withheld if the teacher has own subjects, as the school's list isn't shown
  // then. The grades below follow the same rule, each list by itself: own subjects can stand
  // beside the school's grades.
  const schoolSubjects = useOrganSubjects(hasSubjects ? undefined : organId, background);
  // Undefined while the list is empty, and also when no subject is chosen, since there is no entry
  // at -1. The grades are then asked for without a subject.
  const subjectId = schoolSubjects.list[subjectIndex]?.id;
  const schoolGrades = useOrganGrades(subjectId ? [subjectId] : undefined, hasGrades ? undefined : organId, background);
  return {
    subjects: hasSubjects ? own.subjects : schoolSubjects.list,
    grades: hasGrades ? own.grades : schoolGrades.list,
    schoolSubjects,
    schoolGrades,
  };
}

/** Makes the class in the grade's course of that subject; `done` follows unless the user has been told of a failure. */
async function create(subject: Named | undefined, given: Omit<NewClass, 'courseId'>, done: () => void) {
  // `Toast.loading` runs at once, and what it returns is called by `finally` after success and
  // failure alike. A failed fetch still rejects, so nothing below runs; a reply without courses
  // counts as an empty list.
  const courses = (await fetchGradeCourses(given.gradeId).finally(Toast.loading('正在处理'))) ?? [];
  const course = courses.find(({ subjectId }) => subjectId === subject?.id);
  // `done` hangs on the finished request: if it is rejected, the sheet stays open with what was
  // typed.
  if (course) await useCreateClassMutation.send({ ...given, courseId: course.id }).then(done);
  else Toast.error('当前学校未设置课程');
}

/** Makes a class of the teacher's own, which the app calls a study group. */
function CreateClass({ hide }: PopupProps) {
  const { grades: ownGrades, subjects: ownSubjects } = useLoginUserGradeEditionSubject();
  // Teachers begin with what they teach above all: the last entries of their own lists.
  const [gradeIndex, setGrade] = useState(Math.max(0, ownGrades.length - 1));
  // Three own subjects give index 2. None give 0 and not -1, which would mean that nothing is
  // chosen; so the first of the school's subjects is chosen as soon as they arrive.
  const [subjectIndex, setSubject] = useState(Math.max(0, ownSubjects.length - 1));
  const [termIndex, setTerm] = useState(0);
  // Kept as text. The field takes only what `Number` can read: typing 20a empties it, while 2024
  // stays.
  const [seriesName, setSeriesName] = useState('');
  const [name, setName] = useState('');
  // A choice beyond the first row must not start out hidden: with three in a row, grade index 3
  // opens the section and index 2 leaves it folded.
  const [areGradesOpen, openGrades] = useState(gradeIndex >= gradesInRow);
  const [areSubjectsOpen, openSubjects] = useState(subjectIndex >= subjectsInRow);
  const { grades, subjects, schoolGrades, schoolSubjects } = useChoices(subjectIndex);
  const grade = grades[gradeIndex];
  useGradeCourses(grade?.id);

  // Sets both indexes in one go, because a new grade leads back to the first subject, whereas a
  // new subject keeps the grade. Each press also folds both sections to suit: `choose(4, 0)`
  // leaves the grades open and folds the subjects. An index of -1, for nothing chosen, folds its
  // section too.
  function choose(nextGrade: number, nextSubject: number) {
    setGrade(nextGrade);
    setSubject(nextSubject);
    openGrades(nextGrade >= gradesInRow);
    openSubjects(nextSubject >= subjectsInRow);
  }
  function submit() {
    // The first check that fails ends the attempt, so the user sees one message at a time.
    if (!seriesName) return Toast.error('请输入学生入学年份');
    if (!name) return Toast.error('请输入组名');
    // A grade pressed again has index -1 and a list still loading has no entry; both leave `grade`
    // undefined. The term is tested by its index, where -1 likewise means none.
    if (!grade || termIndex < 0) return Toast.error('请选择年级学期');
    Keyboard.dismiss();
    const given = { gradeId: grade.id, termIndex, seriesName, name };
    return create(subjects[subjectIndex], given, hide);
  }

  return (
    <SheetFrame title="创建学习小组" hide={hide} confirm={{ title: '创建', onPress: submit }} style={styles.panel}>
      <ScrollView style={styles.body} keyboardShouldPersistTaps="handled">
        <AutoBlurContainer style={styles.column}>
          <FoldedChips
            title="年级"
            items={grades}
            query={schoolGrades}
            chosen={gradeIndex}
            choose={(index) => choose(index, 0)}
            rowCount={gradesInRow}
            isOpen={areGradesOpen}
            setOpen={openGrades}
          />

          <FoldedChips title="学期" items={terms} chosen={termIndex} choose={setTerm} rowCount={2} />
          <FoldedChips
            title="学科"
            items={subjects}
            query={schoolSubjects}
            emptyText="暂无课程"
            chosen={subjectIndex}
            choose={(index) => choose(gradeIndex, index)}
            rowCount={subjectsInRow}
            isOpen={areSubjectsOpen}
            setOpen={openSubjects}
          />
          <FormInput
            label="学级"
            value={seriesName}
            onChangeText={(text) => setSeriesName(Number.isNaN(Number(text)) ? '' : text)}
            placeholder="请输入学生入学年份"
            keyboardType="phone-pad"
            maxLength={4}
            rowStyle={styles.field}
          />
          <FormInput
            label="组名"
            value={name}
            onChangeText={setName}
            placeholder="最多用5个字表示学习小组名称"
            maxLength={5}
            rowStyle={styles.field}
          />
        </AutoBlurContainer>
      </ScrollView>
    </SheetFrame>
  );
}

export const createClass = defineSheet(createClassComponentName, CreateClass);

const styles = StyleSheet.create({
  panel: { height: 530 },
  body: { flex: 1 },
  column: { ...column.form, paddingBottom: 12 },
  field: { marginHorizontal: 16 },
});

import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useOrganGrades, useOrganSubjects } from '@/api/account/organs';
import { taskType, type KbSetTask } from '@/domain/research/management';
import { toggled } from '@/domain/toggled';
import { PopTitleItem } from '@/popup/rows/PopTitleItem';
import { useLoginUserInfo } from '@/store/loginState';
import { ChipGrid } from '@/ui/chips/ChipGrid';
import { column, useColumnWidth } from '@/ui/layout/column';
import { ListStateLine } from '@/ui/lists/ListStateLine';
import { pillInset } from '@/ui/rows/ChooseItem';

/** The subjects and grades of a task, as they are being chosen. */
export function useTaskForm(task?: KbSetTask) {
  const sgOrganId = useLoginUserInfo()?.organDomain?.id;
  const [subjectIds, setSubjectIds] = useState(task?.subjectIds ?? []);
  const [gradeIds, setGradeIds] = useState(task?.gradeIds ?? []);
  const subjects = useOrganSubjects(sgOrganId);
  const grades = useOrganGrades(subjectIds, sgOrganId);
  const offered = gradeIds.filter((id) => grades.list.some((grade) => grade.id === id));
  return {
    sections: [
      { title: '学科', query: subjects, ids: subjectIds, choose: setSubjectIds },
      { title: '年级', query: grades, ids: gradeIds, choose: setGradeIds },
    ],
    // Saved before its grades are listed, the task would lose them all.
    isWhole: !!grades.data && subjectIds.length > 0 && gradeIds.length > 0,
    bodyFor: (userId: string) => ({ type: taskType, userId, sgOrganId, subjectIds, gradeIds: offered }),
  };
}

export function TaskForm({
  sections,
  needDot,
}: Pick<ReturnType<typeof useTaskForm>, 'sections'> & { needDot?: boolean }) {
  const maxWidth = useColumnWidth('form') - 24;
  return sections.map(
    ({ title, query, ids, choose }) =>
      (query.list.length > 0 || query.isError) && (
        <View key={title} role="group" aria-label={title}>
          <PopTitleItem title={title} needDot={needDot} containerStyle={taskStyles.title} />
          {query.list.length === 0 && <ListStateLine query={query} />}
          <ChipGrid
            items={query.list}
            maxWidth={maxWidth}
            rowCount={3}
            isSelected={({ id }) => ids.includes(id)}
            onPress={({ id }) => choose(toggled(ids, id))}
          />
        </View>
      ),
  );
}

export const taskStyles = StyleSheet.create({
  form: { ...column.form, paddingHorizontal: 12 },
  title: { minWidth: 0, paddingLeft: pillInset, alignItems: 'flex-start' },
});

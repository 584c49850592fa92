/*
 * Holds the subject and grade choices of a task and draws them as two sections of chips.
 * useTaskForm starts from an existing task or from nothing, fetches the subjects of the user's
 * organ and the grades for the ticked subjects, and builds the body to save. TaskForm draws the
 * sections it returns, and both the adding sheet and the editing screen use the pair.
 */
import { useState } from 'react';
import { useOrganGrades, useOrganSubjects } from '@/api/account/organs';
import { idsOf, type Named } from '@/domain/account/user';
import { taskType, type KbSetTask } from '@/domain/research/management';
import { toggled } from '@/domain/toggled';
import { ChipSection } from '@/popup/rows/ChipSection';
import { useLoginUserInfo } from '@/store/loginState';
import { Brought } from '@/ui/layout/FormScroll';

/** A school may tell them only by their records. */
const chosenOf = (ids: string[] = [], records?: Named[]) => (ids.length > 0 ? ids : idsOf(records));

/** The subjects and grades of a task, as they are being chosen. */
export function useTaskForm(task?: KbSetTask) {
  const sgOrganId = useLoginUserInfo()?.organDomain?.id;
  // The task is read at the first render only, so a later copy of it does not overwrite the
  // choices being made.
  const [subjectIds, setSubjectIds] = useState(chosenOf(task?.subjectIds, task?.subjectDomains));
  const [gradeIds, setGradeIds] = useState(chosenOf(task?.gradeIds, task?.gradeDomains));
  const subjects = useOrganSubjects(sgOrganId);
  const grades = useOrganGrades(subjectIds, sgOrganId);
  // Unticking a subject can take a ticked grade off the list. gradeIds keeps it, so it is ticked
  // again if the subject returns, but only listed grades are saved: with two ticked and one of
  // them still listed, the body carries that one.
  const offered = gradeIds.filter((id) => grades.list.some((grade) => grade.id === id));
  return {
    sections: [
      { title: '学科', query: subjects, ids: subjectIds, choose: setSubjectIds },
      { title: '年级', query: grades, ids: gradeIds, choose: setGradeIds, by: subjectIds.join() },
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
  // A section is left out while its list is empty, unless its query failed; it is then drawn and
  // given the query with the error.
  return sections.map(({ title, query, ids, choose, by }) => (
    <Brought key={title} by={by}>
      {(query.list.length > 0 || query.isError) && (
        <ChipSection
          title={title}
          query={query}
          needDot={needDot}
          items={query.list}
          isSelected={({ id }) => ids.includes(id)}
          onPress={({ id }) => choose(toggled(ids, id))}
        />
      )}
    </Brought>
  ));
}

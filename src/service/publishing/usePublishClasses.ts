import { useListOrganClassV2 } from '@/api/account/organs';
import { useTeacherAllClass } from '@/api/classes/classes';
import { useLoginUserGradeEditionSubject, useLoginUserOrgan } from '@/store/loginState';

/** The school's classes in the grades that the teacher teaches. */
export function useSchoolClasses() {
  const gradeIds = useLoginUserGradeEditionSubject().grades.map(({ id }) => id);
  return useListOrganClassV2({ gradeIds, organId: useLoginUserOrgan()?.id, type: 1 }, true);
}

/** The classes that have a chip: the teacher's own, then the chosen ones of the others. */
export function usePublishClasses(chosen: string[]) {
  const own = useTeacherAllClass() ?? [];
  const ownIds = own.map(({ id }) => id);
  const others = useSchoolClasses().list.filter(({ id }) => chosen.includes(id) && !ownIds.includes(id));
  return { classes: [...own, ...others], ownIds };
}

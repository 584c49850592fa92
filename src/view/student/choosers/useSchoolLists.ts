import { useOrganEditions, useOrganGrades, useOrganSubjects } from '@/api/account/organs';
import { useEditionQuery, useGradeQuery, useSubjectQuery } from '@/api/shell/lookups';

interface Chosen {
  gradeId?: string;
  subjectId?: string;
}

const quietly = { isBackground: true };
const orElse = <Row>({ list }: { list: Row[] }, all: Row[]) => (list.length > 0 ? list : all);

/** What a school teaches beside what is chosen; the dictionaries stand in for a list that it lacks, or for no school. */
export function useSchoolLists(organId?: string, { gradeId = '', subjectId = '' }: Chosen = {}, withEditions = false) {
  const editions = useOrganEditions([gradeId], [subjectId], organId, !organId || !withEditions, quietly);
  return {
    grades: orElse(useOrganGrades([subjectId], organId, quietly), useGradeQuery(1)),
    subjects: orElse(useOrganSubjects(organId, quietly), useSubjectQuery()),
    editions: orElse(editions, useEditionQuery() ?? []),
  };
}

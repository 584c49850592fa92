import { useState } from 'react';
import { useGradeQuery, useSubjectQuery } from '@/api/shell/lookups';

/** A filter by one of the grades and one of the subjects; the place -1 stands for all. */
export function useGradeSubjectFilter() {
  const grades = useGradeQuery(1);
  const subjects = useSubjectQuery();
  const [[gradeIndex, subjectIndex], setPlaces] = useState<[number, number]>([-1, -1]);
  return {
    grades,
    subjects,
    gradeIndex,
    subjectIndex,
    ids: { subjectId: subjects[subjectIndex]?.id, gradeId: grades[gradeIndex]?.id },
    choose: (grade: number, subject: number) => setPlaces([grade, subject]),
  };
}

export type GradeSubjectFilter = ReturnType<typeof useGradeSubjectFilter>;

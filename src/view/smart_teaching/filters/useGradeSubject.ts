import { useState } from 'react';
import type { Named } from '@/domain/account/user';

/** A filter by one of the grades and one of the subjects; the place -1 stands for all. */
export function useGradeSubject(grades: Named[], subjects: Named[]) {
  const [[gradeIndex, subjectIndex], setPlaces] = useState<[number, number]>([-1, -1]);
  return {
    ...{ grades, subjects, gradeIndex, subjectIndex },
    ids: { subjectId: subjects[subjectIndex]?.id, gradeId: grades[gradeIndex]?.id },
    choose: (grade: number, subject: number) => setPlaces([grade, subject]),
  };
}

export type GradeSubject = ReturnType<typeof useGradeSubject>;

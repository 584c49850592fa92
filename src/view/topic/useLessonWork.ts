import { useRef } from 'react';
import { useQbtRedisCustomNameMutation } from '@/api/works/appQuestions';
import { useAddOwnAppQbrMutation } from '@/api/works/works';
import { useLoginUserGradeEditionSubject } from '@/store/loginState';

/** The work that questions go into. */
export interface ReceivingWork {
  qbId: string;
  title?: string;
}

/** Gives the function that makes a work to record lessons on, under the name that the server proposes; none without. */
export function useLessonWork() {
  const { firstSubject, firstGrade } = useLoginUserGradeEditionSubject();
  /** Asked again, the server would propose another name than that of a work whose reply was lost. */
  const proposed = useRef<string>(undefined);
  return async (): Promise<ReceivingWork | undefined> => {
    const subjectId = firstSubject?.id;
    const gradeId = firstGrade?.id;
    const title = (proposed.current ||= await useQbtRedisCustomNameMutation.send({ subjectId, gradeId }));
    if (!title) return undefined;
    const work = { name: title, qrType: 1, subjectId: subjectId ?? '', gradeId: gradeId ?? '' };
    return { title, qbId: await useAddOwnAppQbrMutation.send(work) };
  };
}

/*
 * Gathers what a marking screen knows of its work. The route's ids become `keys` and `classIds`,
 * by which useMarking reads the students and their boxes, and the questions are read with the news
 * whether marking goes on.
 */
import { useMemo } from 'react';
import { useTeacherAllClass } from '@/api/classes/classes';
import { fetchedQuestions, useQuestionsToMark } from '@/api/works/appQuestions';
import type { QuestionBankTopicDomain } from '@/domain/works/question';
import { flattenSections } from '@/domain/works/sections';
import type { WorkToMark } from '@/nav/params/marking';
import { useIsAtWork } from './useIsAtWork';

/** The work of a marking screen, with its classes, and its headings and questions as `rows`. */
export function useWorkToMark({ qbId, isQbOrQbr, periodId, classId, item, teachingData }: WorkToMark) {
  const managed = useTeacherAllClass();
  // A given `classId` wins; otherwise all managed classes count, and the list is empty until they
  // are read.
  const classIds = classId ?? managed?.map(({ id }) => id) ?? [];
  const keys = { qbId, isQbOrQbr, periodId };
  const asked = { ...keys, classId: classIds[0], queryAppends: ['qbrPhoto' as const, 'isModel' as const] };
  const { isAtWork, touched } = useIsAtWork();
  const query = useQuestionsToMark(asked, isAtWork);
  // Memoised, so that `rows` stays the same array until the data changes.
  const rows = useMemo<QuestionBankTopicDomain[]>(() => flattenSections(query.data?.detailList), [query.data]);

  return {
    keys,
    classIds,
    isAtWork,
    touched,
    query,
    rows,
    /** With the full scores that hold now. */
    currentRows: async () => flattenSections((await fetchedQuestions(asked))?.detailList),
    workItem: teachingData ?? item,
  };
}

export type MarkedWork = ReturnType<typeof useWorkToMark>;

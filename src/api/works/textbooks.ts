/*
 * Looks up what a teacher picks from when choosing a textbook: chapters, their sections, knowledge
 * points, grades, editions and semesters. Picks narrow step by step, so the ids from one answer
 * are the parameters of the next. The lookups that depend on an earlier pick stay disabled until
 * it is made.
 */
import type { Body } from '@/api/core/client';
import { queryChapterKnowledgeTreePath, queryGradeScopePath } from '@/api/core/paths';
import { read, readList, readRows } from '@/api/core/read';
import type { Named } from '@/domain/account/user';
import { isWholeTextbook, type Chapter, type Textbook } from '@/domain/works/chapters';

const lookup = { isBackground: true, staleTime: 180000 };
/**
 * Serves two levels of the tree: a textbook as parameters asks for its chapters, a `parentIdList`
 * for the sections below them.
 */
const childrenPath = '/qbms/chapterKnowledgeRest/queryOneChapterKnowledges';

export const useChapters = read<Chapter[], [Textbook]>((textbook) => ({
  isList: true,
  ...lookup,
  path: childrenPath,
  params: textbook,
  enabled: isWholeTextbook(textbook),
}));

/** The sections of these chapters. */
export const useOneChapterKnowledges = read<Chapter[], [parentIdList: string[]]>((parentIdList) => ({
  isList: true,
  ...lookup,
  path: childrenPath,
  params: { parentIdList },
  enabled: parentIdList.length > 0,
}));

/** The knowledge points of these sections. */
export const useKnowledges = read<Named[], [sectionIds: string[]]>((sectionIds) => ({
  isList: true,
  ...lookup,
  path: '/qbms/chapterKnowledgeRest/queryKnowledges',
  params: { sectionIds },
  enabled: sectionIds.length > 0,
}));

export const useQueryChapterKnowledgeTree = read<Chapter[], [Textbook & { semester?: string | number | null }]>(
  (textbook) => ({
    path: queryChapterKnowledgeTreePath,
    isList: true,
    params: textbook,
    isBackground: true,
    enabled: isWholeTextbook(textbook),
  }),
);

type GradeAndSubject = [gradeId?: string, subjectId?: string];

/**
 * The third argument only switches the query off; it is in neither the parameters nor the key.
 */
const useEditionsAndSemesters = read<
  { editions?: Named[]; semesterDomains?: Named[] },
  [...GradeAndSubject, disabled?: boolean]
>((gradeId, subjectId, disabled) => ({
  path: '/osmdb/gradeSubjectEditionSemesterRest/queryGSES',
  params: { gradeId, subjectId },
  key: [`${gradeId}${subjectId}`],
  isBackground: true,
  enabled: !!gradeId && !!subjectId && !disabled,
}));
/**
 * One shared list, since a new `[]` at each render would look like a change to effects and memos
 * that depend on it.
 */
const none: Named[] = [];

/** The editions and semesters in which a subject is taught in a grade. */
export function useGSES(gradeId?: string, subjectId?: string, disabled = false) {
  const query = useEditionsAndSemesters(gradeId, subjectId, disabled);
  // A disabled query can still hold data cached for the same grade and subject, so the reply is
  // dropped here as well.
  const reply = disabled ? undefined : query.data;
  return { editionDatas: reply?.editions ?? none, semesterDomains: reply?.semesterDomains ?? none, query };
}

/**
 * The edition may be absent: grade and subject are enough to ask, and a missing edition adds
 * nothing to the key.
 */
export const useSemesterRows = readRows<Named, [...GradeAndSubject, editionId?: string]>(
  (gradeId, subjectId, editionId) => ({
    path: '/osmdb/semesterRest/querySemesterByGSE',
    params: { gradeId, subjectId, editionId },
    key: [[gradeId, subjectId, editionId].join('')],
    isBackground: true,
    enabled: !!gradeId && !!subjectId,
  }),
);

/** Only the list. */
export const useSemesterByGSE = (...textbook: Parameters<typeof useSemesterRows>) => useSemesterRows(...textbook).list;

export const useQueryGradeScope = read<Named[], [params: Body]>((params) => ({
  path: queryGradeScopePath,
  isList: true,
  params,
  isBackground: true,
}));

export const useGradeScopeV2 = readList<Named, [ids: string[], editionIds: string[]]>((ids, editionIds) => ({
  path: '/osmdb/gradeRest/queryGradeScopeV2',
  params: { ids, editionIds },
  isBackground: true,
}));

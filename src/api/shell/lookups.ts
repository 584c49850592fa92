/*
 * Reads reference lists such as grades, subjects, areas and question types. Grades, subjects and
 * editions go through one plain query with short keys of its own, fresh for half an hour; the
 * others use the shared `read` and `write`.
 */
import { useQuery } from '@tanstack/react-query';
import { postAPI, type Body } from '@/api/core/client';
import { listOf } from '@/api/core/listOf';
import { queryAreaTreePath, queryEditionsPath, queryGradeDetailsPath, querySubjectsPath } from '@/api/core/paths';
import { read } from '@/api/core/read';
import { write } from '@/api/core/write';
import type { Grade, Named } from '@/domain/account/user';
import type { Area } from '@/domain/papers/areas';
import { useDrawnFrom } from '@/store/drawnFrom';
import { useIsLogin } from '@/store/loginState';

const queryQbTypeDetailsPath = '/qbms/qbTypeRest/queryQbTypeDetails';
const halfAnHour = 1800000;

/** Lists that are the same for every user: read silently, shared by all accounts of the device. */
function useLookup<Row>(queryKey: unknown[], path: string, params: Body) {
  // Signed out, nothing is requested, and callers get their fallback unless the cache holds a
  // list.
  const enabled = useIsLogin();
  const queryFn = async () => listOf<Row>(await postAPI(path, params));
  return useQuery({ queryKey: useDrawnFrom(queryKey), queryFn, enabled, staleTime: halfAnHour }).data;
}

/**
 * One shared array, so that the fallback is the same reference on each render; a new `[]` every
 * time would rerun effects that depend on it.
 */
const none: never[] = [];

export const useGradeQuery = (level: number) =>
  useLookup<Grade>(['grade_data', level], queryGradeDetailsPath, { level }) ?? none;

export const useSubjectQuery = () => useLookup<Named>(['subject_data'], querySubjectsPath, {}) ?? none;

/**
 * Unlike grades and subjects, this stays undefined until there is a list, so a caller can tell
 * that from an empty one.
 */
export const useEditionQuery = () =>
  useLookup<Named>(['edition_data'], queryEditionsPath, { useTypes: 'amber' }) ?? undefined;

export const useQueryAreaTree = read<Area[]>({ path: queryAreaTreePath, isList: true, params: {}, isBackground: true });

/** Question types of a subject. */
export const useQbTypeDetails = read<Named[], [subjectId?: string]>((useTypes = '') => ({
  path: queryQbTypeDetailsPath,
  isList: true,
  params: { level: 1, useTypes },
  key: [useTypes],
  isBackground: true,
  enabled: useTypes !== '',
}));

export const useQbTypeDetailsMutation = write<{ useTypes: string }, Named[]>({
  path: queryQbTypeDetailsPath,
  loading: '正在处理',
  post: async (given) => listOf(await postAPI(queryQbTypeDetailsPath, { level: 1, ...given })),
});

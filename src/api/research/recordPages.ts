import { useMemo } from 'react';
import { queryOneUserOcMaskPageV3Path, queryOpenCourseDetailV3sPath } from '@/api/core/paths';
import { read, readRows } from '@/api/core/read';
import { write } from '@/api/core/write';
import { pagesOfRows, type NamedPages, type OcMaskPage, type OpenCourse } from '@/domain/research/openCourse';

const usePageRows = readRows<OcMaskPage, [record: OpenCourse]>(({ id, userId }) => ({
  path: queryOneUserOcMaskPageV3Path,
  params: { openCourseId: id, userOrStudentId: userId },
  isBackground: true,
  staleTime: 0,
  enabled: !!id,
}));

/** A record's pages; the list stays the same one until the reply changes. */
export function useQueryOcUsersScoreItemDetails(record: OpenCourse) {
  const rows = usePageRows(record);
  return { ...rows, list: useMemo(() => pagesOfRows(record, rows.list), [record, rows.list]) };
}

export const useOneUserOcMaskPagesMutation = write<
  { openCourseId: string; userOrStudentId: string },
  OcMaskPage[] | null
>({ path: queryOneUserOcMaskPageV3Path, loading: '正在处理' });

export const candidatesPath = '/qbms/openCourseRest/queryMergeOpenCourseDetailV3s';
const partsPath = '/qbms/openCourseRest/queryOpenCourseSplitPageIds';

type Question = [forMerge: boolean, type?: number, id?: string];

/** A record, of which other schools may tell only its name and pages, or a group of pages. */
type Candidate = NamedPages & Partial<OpenCourse>;

const useCandidates = read<Candidate[] | Pick<OpenCourse, 'hwMps'>, Question>((forMerge, type, id) => ({
  path: forMerge ? candidatesPath : partsPath,
  params: { type, id },
  key: [id ?? ''],
  isList: forMerge,
  isBackground: true,
  staleTime: 0,
}));

/** The records whose pages can go into this one, or into a new one; else the groups that can be split off it. */
export function useMergeOpenCourseDetailV3s(...question: Question) {
  const query = useCandidates(...question);
  const list: Candidate[] = Array.isArray(query.data) ? query.data : (query.data?.hwMps ?? []);
  return { ...query, list };
}

/** The user's observations of that course. */
export const useMergeOpenCourseDetailV4s = write<{ openCourseId: string | number; type: number }, OpenCourse[] | null>({
  path: candidatesPath,
  loading: '正在处理',
});

const change = { loading: '正在处理', refresh: [queryOpenCourseDetailV3sPath, candidatesPath, partsPath] };

export const useMergeOpenCourseMutation = write<{ id: string; mergeOpenCourseIds: string[] }>({
  path: '/qbms/openCourseRest/mergeOpenCourse',
  ...change,
});

export const useSplitOpenCourseMutation = write<{ id: string; hwMps: NamedPages[] }>({
  path: '/qbms/openCourseRest/splitOpenCourse',
  ...change,
});

/*
 * Reads who in a class has a work, and who has extra pages for it. The hooks for components and
 * the fetch for other code build their request with the same `reports`, so path, parameters and
 * conditions cannot drift apart. Where there is no reply yet, callers get an empty list.
 */
import { queryOneQbClassBbbStudentV2sPath, queryStudentsExtendMaskPages } from '@/api/core/paths';
import { read, readRows } from '@/api/core/read';
import { fetchPostQuery } from '@/api/core/usePostQuery';
import type { WorkStudent } from '@/domain/works/submissions';

type Reports = { baseReports?: WorkStudent[] };
type WorkInClass = [questionBankId?: string, ctchClassId?: string, periodId?: string];

/**
 * Work and class are both needed before anything is asked; the period is optional.
 */
const reports = (...[questionBankId, ctchClassId, periodId]: WorkInClass) => ({
  path: queryOneQbClassBbbStudentV2sPath,
  params: { questionBankId, ctchClassId, periodId },
  isBackground: true,
  enabled: !!questionBankId && !!ctchClassId,
});
/**
 * Shared, so that the list keeps its identity from render to render while there is no data.
 */
const noStudents: WorkStudent[] = [];

/** The students of a class who have the work. */
export const useWorkStudents = read<Reports, WorkInClass>(reports);

/** Only the list. */
export const useOneQbClassBbbStudents = (...work: WorkInClass) =>
  useWorkStudents(...work).data?.baseReports ?? noStudents;

export const fetchWorkStudents = async (...work: WorkInClass) =>
  (await fetchPostQuery<Reports>(reports(...work)))?.baseReports ?? noStudents;

interface ExtendedPages {
  qbId?: string;
  isQbOrQbr?: number;
  classId?: string;
  /**
   * Stands in for `classId`; an empty list counts as no class, and the query stays off.
   */
  classIds?: string[];
}

/** The students who have pages of their own in addition to those of the work. */
export const useQueryStudentsExtendMaskPages = readRows<{ studentId: string }, [ExtendedPages]>((params) => ({
  path: queryStudentsExtendMaskPages,
  params,
  isBackground: true,
  enabled: !!params.qbId && !!(params.classId || params.classIds?.length),
}));

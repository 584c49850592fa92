/*
 * Reads the teachers' summaries on a manager's tabs, removes them or marks them as viewed, and
 * reads the report behind the data board. Both writes refresh the summaries; the report is not
 * among what they refresh.
 */
import { postAPI } from '@/api/core/client';
import { addOrUpdateUserCheckOcPath, queryOwnUserOcSumDetailsPath } from '@/api/core/paths';
import { read, readRows } from '@/api/core/read';
import { write } from '@/api/core/write';
import type { OpenCourseReportUser, UserOcSum } from '@/domain/research/management';
import type { DayRange } from '@/domain/time/dayRange';
import { deleting } from './toasts';

interface SummaryFilter {
  type?: number;
  organId?: string;
  subjectIdsStr?: string;
  gradeIdsStr?: string;
}

export const useQueryOwnUserOcSumDetailsData = readRows<UserOcSum, [SummaryFilter]>((params) => ({
  path: queryOwnUserOcSumDetailsPath,
  params,
  isBackground: true,
}));

const refresh = [queryOwnUserOcSumDetailsPath];

/** Takes a teacher off a manager's tab. */
export const useDeleteUserOcSumsMutation = write<{ id: string }[]>({
  path: '/qbms/userOcSumRest/deleteUserOcSums',
  ...deleting,
  refresh,
});

/** Marks a teacher's records as viewed. Nobody asked for that, so nobody is told when it fails. */
export const useAddOrUpdateUserCheckOcMutation = write<{ userOcSumId?: string }>({
  path: addOrUpdateUserCheckOcPath,
  // The catch turns a failure into a normal end with undefined, so `write` gets no error to show.
  post: (body) => postAPI(addOrUpdateUserCheckOcPath, body).catch(() => undefined),
  refresh,
});

interface ReportFilter extends DayRange {
  userOrganId?: string;
  subjectId?: string;
  gradeId?: string;
}

const useReport = read<{ users?: OpenCourseReportUser[] }, [ReportFilter]>((params) => ({
  path: 'qbms/openCourseRest/openCourseReport',
  params,
  isBackground: true,
}));
/**
 * One shared array for all renders without data. A new `[]` each time would look like a changed
 * list to memos and effects that depend on it.
 */
const nobody: OpenCourseReportUser[] = [];

/** The rows of the data board. */
export function useOpenCourseReport(filter: ReportFilter) {
  const report = useReport(filter);
  // `list` can be used at once, even while loading or after an error; the spread query fields tell
  // those states from a report without users.
  return { ...report, list: report.data?.users ?? nobody };
}

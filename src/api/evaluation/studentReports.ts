/*
 * Reads what the student reports are made of: school years and weeks to choose a period from, a
 * student's scores, the records reports of a class, and the lists of students and classes. Reads
 * that hang on a choice are disabled until it has been made, so they can be called with incomplete
 * parameters.
 */
import { currentStudentClassesPath } from '@/api/core/paths';
import { read, readRows } from '@/api/core/read';
import type { Named } from '@/domain/account/user';
import type { Bounds, PeriodMode, SchoolWeek, SchoolYear } from '@/domain/evaluation/period';
import type { ListedStudent, StudentEveryScores, StudentRecordsReport } from '@/domain/evaluation/studentReports';
import { isTeacher } from '@/platform/appType';

export const useQuerySchoolYears = readRows<SchoolYear>({
  path: '/xqdb/reportTool/getSchoolYears',
  isBackground: true,
});

/**
 * Only the school year is required. Without a `semester` the weeks are asked for all the same.
 */
export const useQueryWeeks = readRows<SchoolWeek, [{ schoolYear?: number; semester?: number }]>((params) => ({
  path: '/xqdb/reportTool/getWeeks',
  params,
  enabled: params.schoolYear != null,
  isBackground: true,
}));

interface OfStudent {
  classId: string;
  studentId: string;
}

/**
 * `endTime` alone shows that the bounds are set. An empty `evalIds` disables the read.
 */
export const useQueryStudentEveryEvalData = read<
  StudentEveryScores,
  [OfStudent & Partial<Bounds> & { evalIds: string[] }]
>((params) => ({
  path: '/xqdb/studentEvalReport/studentEveryEvalData',
  params,
  enabled: params.endTime != null && params.evalIds.length > 0,
}));

/** By period mode. */
const series = [
  { path: '/xqdb/studentEvalReport/studentEveryDateData', field: 'dates' },
  { path: '/xqdb/studentEvalReport/studentEveryWeekData', field: 'evalWeeks' },
  { path: '/xqdb/studentEvalReport/studentEveryMonthData', field: 'evalMonths' },
  { path: '/xqdb/studentEvalReport/studentEverySemesterData', field: 'schoolYears' },
] as const;

/**
 * `index` picks the route and also the field name for `value`: 1 posts to `studentEveryWeekData`
 * with the value as `evalWeeks`. The order of `series` must therefore match the numbers of
 * `PeriodMode`.
 */
export const useQueryStudentEveryDateData = read<
  StudentEveryScores,
  [OfStudent & { index: PeriodMode; value: unknown[]; evalId?: string }]
>(({ index, value, classId, studentId, evalId }) => ({
  path: series[index].path,
  params: { classId, evalId, studentId, [series[index].field]: value },
  enabled: !!evalId && value.length > 0,
}));

type RecordsFilter = Partial<Bounds> & { classId?: string; subjectId?: string };

/**
 * Shared by both records reports. A missing `classId` doesn't hold them back, while a missing
 * `subjectId` or `endTime` does.
 */
const records = (params: RecordsFilter) => ({ params, enabled: params.endTime != null && params.subjectId != null });

export const useQueryStudentRecordsReport = read<StudentRecordsReport, [RecordsFilter]>((params) => ({
  ...records(params),
  path: '/qbms/studentRecordRest/queryOneClassStudentRecordsReport',
}));

/** `reportType` 1 by days, 2 by weeks, 3 by months. */
export const useQueryHistoryOneClassStudentRecordsReports = read<
  { reports?: StudentRecordsReport[] | null },
  [RecordsFilter & { reportType: number }]
>((params) => ({
  ...records(params),
  path: '/qbms/studentRecordRest/queryHistoryOneClassStudentRecordsReports',
  // A year of a whole class, day by day, takes megabytes.
  neverSaved: true,
}));

/**
 * An empty `classId` counts as none chosen.
 */
export const useQueryClassStudents = readRows<ListedStudent, [{ classId?: string; queryAppends?: string[] }]>(
  (params) => ({
    path: '/xqdb/student/queryClassStudents',
    params,
    enabled: !!params.classId,
  }),
);

/**
 * Disabled in the teacher's app.
 */
export const useQueryStudentClasses = readRows<Named>(() => ({
  path: currentStudentClassesPath,
  enabled: !isTeacher(),
  isBackground: true,
}));

/*
 * Reads the reports that compare classes of a grade, and the score history of one class. The three
 * grade reads go through `ofClasses`, which holds them back until there are classes and a grade;
 * the class history has a condition of its own.
 */
import { read, readRows } from '@/api/core/read';
import type { Bound } from '@/domain/reports/bandFilter';
import type { GradeReportData } from '@/domain/reports/gradeCharts';
import type { WorkEntry } from '@/domain/reports/selection';
import type { ClassScores } from '@/domain/reports/studentHistory';
import { reportPaths } from './reportKeys';

type GradeClasses = { classIds: string[]; gradeId: string };
type Comparison = GradeClasses &
  Record<'beginScore' | 'endScore' | 'beginRanking' | 'endRanking', Bound> & { isQbOrQbr: number };

/**
 * `params` is passed on whole, so the score and ranking bounds reach the body although the type
 * here names only two fields. `isComplete` can only narrow the condition: with no `classIds`
 * nothing is asked, whatever it says.
 */
const ofClasses = (path: string, params: GradeClasses, isComplete = true) => ({
  path,
  params,
  isBackground: true,
  enabled: params.classIds.length > 0 && !!params.gradeId && isComplete,
});

export const useQueryOneGradeClassesQbs = readRows<WorkEntry, [GradeClasses]>((params) =>
  ofClasses(reportPaths.comparableWorks, params),
);

export const useQueryOneGradeClassesSfsesReport = read<
  GradeReportData,
  [Comparison & { qbId: string; disable?: boolean }]
>((params) => ofClasses(reportPaths.grade, params, !!params.qbId && !params.disable));

export const useQueryHistoryOneGradeClassesSfsesReport = read<
  { reports?: GradeReportData[] },
  [Comparison & { qbJsonList: { qbId: string; name: string; isQbOrQbr: number }[] }]
>((params) => ofClasses(reportPaths.gradeHistory, params, params.qbJsonList.length > 0));

/**
 * The times are compared with null, so a `beginTime` of 0 counts as given.
 */
export const useOneClassStudentSfsesReport = read<
  { qbJsons?: ClassScores[] },
  [{ classId: string; gradeId: string; beginTime?: number; endTime?: number }]
>((params) => ({
  path: reportPaths.classHistory,
  params,
  enabled: !!params.classId && params.beginTime != null && params.endTime != null,
}));

/*
 * Types the parameters of the report screens; `ClassReport` and `TimeSummary` take the same
 * `ReportedWork`, so one value can open either.
 */
import type { ClassStudent } from '@/domain/classes/classStudent';
import type { StudentEntry } from '@/domain/reports/studentHistory';
import type { ReportedWork } from '@/domain/reports/workReports';

export interface ReportsParams {
  ClassReport: ReportedWork;
  TimeSummary: ReportedWork;
  WrongQuestionsReportDetail: { classId?: string };
  WeeklyReport: { students: ClassStudent[]; classId: string };
  StudentDetail: { item: StudentEntry };
}

/*
 * Types the parameters of the evaluation screens, from class reports and comparisons down to one
 * student's reports.
 */
import type { TimeType } from '@/domain/evaluation/reportTime';
import type { ReportStudent } from '@/domain/evaluation/studentReports';
import type { Figure } from '@/domain/reports/figure';

/**
 * Shared by three routes about one student; the student is required, while class and subject may
 * be missing, so a screen must cope without them.
 */
interface StudentInClass {
  subjectId?: string;
  classId?: string;
  student: ReportStudent;
}

export interface EvaluationParams {
  ReportDetail: { title: string; isGrade: boolean; gradeId: string; classId?: string };
  ComparisonChart: { title: string; tabs: string[]; seriesTotal: Figure[][]; classes: string[] };
  ReportByGroupTeam: { title: string; classId: string; isTeam: boolean; tempTimeType: TimeType; tempTimeValue: number };
  EvaluationHistory: { otherId: string; evalFrequency: number };
  StudentList: { isFromSmart?: boolean; classId?: string };
  SmartClassroom: StudentInClass;
  PreviousSmartReports: StudentInClass;
  Comprehensive: StudentInClass;
  PreviousReports: { student: ReportStudent };
}

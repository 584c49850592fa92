/*
 * Names the report paths in one place and joins them with four paths from the core list into the
 * array of what marking makes out of date.
 */
import {
  queryOneManagerClassStudentV2sPath,
  queryPeriodToJobClassReportPath,
  queryQuestionRegroupToJobClassReportPath,
  queryStudentWeeksReport,
} from '@/api/core/paths';

/**
 * `reportKeys` takes in each value through `Object.values`, so a path added here is refreshed with
 * the others.
 */
export const reportPaths = {
  byStudent: '/qbms/qbRest/queryOneQbStudentsReport',
  byQuestion: '/qbms/qbRest/queryOneQbQbtsReport',
  comparableWorks: '/qbms/studentRecordRest/queryOneGradeClassesQbs',
  grade: '/qbms/studentRecordRest/queryOneGradeClassesSfsesReport',
  gradeHistory: '/qbms/studentRecordRest/queryHistoryOneGradeClassesSfsesReport',
  classHistory: '/qbms/studentRecordRest/queryOneClassStudentSfsesReport',
};

/** All reports that change when something is marked. */
export const reportKeys = [
  ...Object.values(reportPaths),
  queryPeriodToJobClassReportPath,
  queryQuestionRegroupToJobClassReportPath,
  queryOneManagerClassStudentV2sPath,
  queryStudentWeeksReport,
];

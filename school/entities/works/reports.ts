import { bandsReport } from '../../rules/reports/bands';
import { questionsReport } from '../../rules/reports/byQuestion';
import { studentsReport } from '../../rules/reports/byStudent';
import { classHistory, comparableWorks, gradeHistory, gradeReport } from '../../rules/reports/learning';
import { signedIn, teacher, type Endpoints } from '../endpoint';

/** Every figure is computed from the answer records at each call; nothing is stored. */
export const reports: Endpoints = {
  '/qbms/qbRest/queryOneQbStudentsReport': teacher(studentsReport),
  '/qbms/qbRest/queryOneQbQbtsReport': teacher(questionsReport),
  '/qbms/qbRest/queryQuestionRegroupToJobClassReport': signedIn(bandsReport),
  '/qbms/qbRest/queryPeriodToJobClassReport': signedIn(bandsReport),

  '/qbms/studentRecordRest/queryOneGradeClassesQbs': teacher(comparableWorks),
  '/qbms/studentRecordRest/queryOneGradeClassesSfsesReport': teacher(gradeReport),
  '/qbms/studentRecordRest/queryHistoryOneGradeClassesSfsesReport': teacher(gradeHistory),
  '/qbms/studentRecordRest/queryOneClassStudentSfsesReport': teacher(classHistory),
};

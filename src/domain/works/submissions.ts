import type { Named } from '@/domain/account/user';
import { handlerShowStudentName, handlerShowStudentNumb } from '@/domain/text/text';
import { checkTitles, commitTitles, statesOf, type Work } from './work';

/** A student who has a work, and how far he is with it. */
export interface WorkStudent extends Named, Pick<Work, 'commitStatus' | 'checkStatus'> {
  studentNum?: string | number;
}

export const countHeader = ['学号', '姓名', '批改', '提交'];
export const missingStates = [checkTitles[1], commitTitles[1]];

/** A student's row, on the screen and in the spreadsheet. */
export function countCells(student: WorkStudent): string[] {
  const { checkStatus, commitStatus } = statesOf(student);
  return [
    handlerShowStudentNumb(student.studentNum),
    handlerShowStudentName(student.name ?? ''),
    checkTitles[checkStatus]!,
    commitTitles[commitStatus]!,
  ];
}

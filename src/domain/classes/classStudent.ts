import type { Named } from '@/domain/account/user';
import { clamp } from '@/domain/numbers';
import { studentLabel } from './studentLabel';

/** A student in a class. */
export interface ClassStudent extends Named {
  classId: string;
  studentNum?: string | number;
  /** The login account. */
  username?: string;
  /** A smart pen is bound to the student. */
  bind?: boolean;
  smartPen?: { mac?: string };
  lastWeekSfsCount?: number;
  allSfsCount?: number;
  lastWeekQbrCount?: number;
}

export const penState = ({ bind }: ClassStudent) => (bind ? '已绑定' : '未绑定');

/** The end of the pen's address: enough to tell the pens of a class apart. */
export const penTail = ({ smartPen }: ClassStudent) => smartPen?.mac?.slice(-5) ?? '';

const lowest = 1;
const highest = 99;

/** What a field for a new student's number holds after `text` was typed. */
export function typedStudentNumber(text: string): string {
  const number = parseInt(text, 10);
  return Number.isNaN(number) ? '' : String(clamp(number, lowest, highest));
}

/** The students as a table to hand out; `withPens` adds whose pen is whose. */
export const studentTable = (students: ClassStudent[], withPens: boolean) => ({
  header: ['姓名', '账号', ...(withPens ? ['智能笔', 'mac地址'] : [])],
  rows: students.map((student) => [
    studentLabel(student),
    student.username ?? '',
    ...(withPens ? [penState(student), penTail(student)] : []),
  ]),
});

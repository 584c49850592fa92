/*
 * Opens the shared student sheet set up for a new student, with a field for the mobile number
 * besides name and student number. The caller's `submit` does the creating; the remaining popup
 * props are passed through untouched.
 */
import { typedStudentNumber } from '@/domain/classes/classStudent';
import { defineSheet, type PopupProps } from '@/popup/define';
import { StudentSheet } from './StudentSheet';

export const createStudentComponentName = 'CreateStudent';

interface CreateStudentProps extends PopupProps {
  submit: (name: string, studentNum: string, mobile: string) => Promise<unknown>;
}

const CreateStudent = ({ submit, ...popup }: CreateStudentProps) => (
  <StudentSheet {...popup} title="新建学生" numberOf={typedStudentNumber} withMobile submit={submit} />
);

export const openCreateStudent = defineSheet(createStudentComponentName, CreateStudent);

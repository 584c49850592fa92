/*
 * Opens the shared student sheet for changing a student, filled with the present name and number;
 * the number is made a string first because the sheet's fields hold texts.
 */
import { defineSheet, type PopupProps } from '@/popup/define';
import { StudentSheet } from './StudentSheet';

export const modifyStudentComponentName = 'ModifyStudent';

interface ModifyStudentProps extends PopupProps {
  name?: string;
  stuNumb?: string | number;
  submit: (name: string, studentNum: string) => Promise<unknown>;
}

const ModifyStudent = ({ name, stuNumb = '', submit, ...popup }: ModifyStudentProps) => (
  <StudentSheet {...popup} title="修改" name={name} studentNum={String(stuNumb)} submit={submit} />
);

export const openModifyStudent = defineSheet(modifyStudentComponentName, ModifyStudent);

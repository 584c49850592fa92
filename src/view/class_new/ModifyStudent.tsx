import { StudentSheet } from './StudentSheet';

export const modifyStudentComponentName = 'ModifyStudent';

interface ModifyStudentProps {
  name?: string;
  stuNumb?: string | number;
  submit: (name: string, studentNum: string) => void;
}

export const ModifyStudent = ({ name, stuNumb = '', submit }: ModifyStudentProps) => (
  <StudentSheet
    componentName={modifyStudentComponentName}
    title="修改"
    name={name}
    studentNum={String(stuNumb)}
    submit={submit}
  />
);

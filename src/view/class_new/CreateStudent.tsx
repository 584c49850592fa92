import { typedStudentNumber } from '@/domain/classes/classStudent';
import { StudentSheet } from './StudentSheet';

export const createStudentComponentName = 'CreateStudent';

interface CreateStudentProps {
  submit: (name: string, studentNum: string, mobile: string) => void;
}

export const CreateStudent = ({ submit }: CreateStudentProps) => (
  <StudentSheet
    componentName={createStudentComponentName}
    title="新建学生"
    numberOf={typedStudentNumber}
    withMobile
    submit={submit}
  />
);

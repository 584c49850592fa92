import { isTeacher } from '@/platform/appType';
import { useLoginUserInfo, useLoginUserStudent } from '@/store/loginState';

/** Who writes with the own pen: the teacher, or the family's current child. */
export function useOwnWriter() {
  const user = useLoginUserInfo();
  const student = useLoginUserStudent();
  return isTeacher() ? user : student;
}

import { UserType } from '@/domain/account/user';
import { isTeacher } from '@/platform/appType';
import { useLoginUserInfo, useLoginUserStudent } from '@/store/loginState';

/** Who writes with the own pen: the teacher, or the family's current child. */
export function useOwnWriter() {
  const user = useLoginUserInfo();
  const student = useLoginUserStudent();
  return isTeacher() ? user : student;
}

/** Whose writing a page shows: a teacher's own if `userType` says so, else the student's; a family always sees its child's. */
export function useShownWriter(userType?: number, studentId?: string): string | undefined {
  const self = useOwnWriter();
  return isTeacher() && userType !== UserType.teacher ? studentId : self?.id;
}

import { UserType } from '@/domain/account/user';
import type { ClassStudentWithTeacher } from '@/domain/classes/classMember';
import type { OrganClass } from '@/domain/classes/organClass';

/** How a student signs on paper: the class's number, then two digits of their own. */
interface WrittenNumber {
  classNum?: number;
  studentNum: number;
}

const ownDigits = 2;

/** The number in a recognised text. One without a class belongs to the class that was named last. */
export function writtenNumber(text: string, lastClassNum?: number): WrittenNumber | undefined {
  const digits = text.replace(/[^0-9]/g, '');
  if (!digits) return undefined;
  return {
    classNum: digits.length > ownDigits ? Number(digits.slice(0, -ownDigits)) : lastClassNum,
    studentNum: Number(digits.slice(-ownDigits)),
  };
}

/** Classes of several grades may have one number: then the grade that the teacher teaches decides. */
export function studentWithNumber(
  { classNum, studentNum }: WrittenNumber,
  members: ClassStudentWithTeacher[],
  classes: OrganClass[],
  gradeId?: string,
): ClassStudentWithTeacher | undefined {
  const classIds = classes.filter((entry) => Number(entry.classNum) === classNum).map(({ id }) => id);
  const found = members.filter(
    (member) =>
      member.userType !== UserType.teacher &&
      Number(member.studentNum) === studentNum &&
      classIds.includes(member.classId),
  );
  return found.findLast((member) => String(member.gradeId) === String(gradeId)) ?? found[0];
}

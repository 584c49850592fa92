import { handlerShowStudentName, handlerShowStudentNumb } from '@/domain/text/text';

/** The server's records call the name either way. */
interface Student {
  studentNum?: string | number | null;
  name?: string | null;
  studentName?: string | null;
}

const nameOf = (student?: Student) => student?.studentName || student?.name || '';

/** "07陈晨". */
export const studentLabel = (student: Student) => handlerShowStudentNumb(student.studentNum) + nameOf(student);

/** "07 陈晨", for a row of its own. */
export const spacedLabel = (student: Student) => `${handlerShowStudentNumb(student.studentNum)} ${nameOf(student)}`;

/** For a column, in which names of two characters are as wide as those of three. */
export const alignedLabel = (student?: Student) =>
  handlerShowStudentNumb(student?.studentNum) + handlerShowStudentName(nameOf(student));

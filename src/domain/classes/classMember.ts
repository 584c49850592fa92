/** A student of a class, or the teacher among them. */
export interface ClassStudentWithTeacher {
  id: string;
  classId: string;
  gradeId?: string;
  /** On a teacher's entry the user's id. */
  studentId: string;
  studentName: string;
  studentNum?: string | number;
  /** 2 on a teacher's entry. */
  userType?: number;
}

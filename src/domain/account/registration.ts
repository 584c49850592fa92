/** What a teacher chose while registering. The server stores it once the account is signed in. */
export interface TeacherRegisterParams {
  classId?: string;
  gradeIds: string[];
  subjectIds: string[];
  organId: string;
  editionIds: string[];
  isHeaderTeacher: boolean;
}

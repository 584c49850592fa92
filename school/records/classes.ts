import { Table } from './table';

export interface OrganClass {
  id: string;
  name: string;
  /** Number written before a student number on paper. */
  classNum: number;
  organId: string;
  gradeId: string;
  /** Year of enrolment. */
  seriesName: string;
  semester?: number | null;
  /** 1: a class of the school, 0: a study group. */
  type: 0 | 1;
  createTime: number;
  creatorId?: string;
  headTeacherId?: string;
  /** Teachers who chose the class when they registered. */
  chosenBy: string[];
  /** Smart notebooks in which the whole class writes. */
  notebookIds?: string[];
}

export interface ClassStudent {
  id: string;
  classId: string;
  studentId: string;
  studentNum: string;
}

/** A subject as taught in one grade. */
export interface Course {
  id: string;
  gradeId: string;
  subjectId: string;
}

interface CourseTeacher {
  id: string;
  classId: string;
  courseId: string;
  teacherId: string;
}

export const classTables = () => ({
  classes: new Table<OrganClass>(),
  classStudents: new Table<ClassStudent>(),
  courses: new Table<Course>(),
  courseTeachers: new Table<CourseTeacher>(),
});

/*
 * Finds a teacher's courses through the entries that link teachers to classes, and names a
 * course's subject, undefined when the catalogue has none.
 */
import { subjectOf } from '../../catalogues/lookups';
import type { Course } from '../../records/classes';
import type { Database } from '../../records/database';

/** The courses that a teacher gives in a class. */
export const coursesOf = (db: Database, teacherId: string, classId: string) =>
  db.courseTeachers
    .where((entry) => entry.classId === classId && entry.teacherId === teacherId)
    .map(({ courseId }) => db.courses.get(courseId));

export const subjectNameOf = ({ subjectId }: Course) => subjectOf(subjectId)?.name;

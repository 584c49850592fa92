/*
 * Shows which teachers have which course in a class, and lets a school's administrator appoint and
 * dismiss them. Each appointment is one record in courseTeachers, joining a class, a course and a
 * teacher. Both changes check their whole list before they write, so a refused request changes
 * nothing.
 */
import type { SignedInCall } from '../../calls/call';
import { Refusal } from '../../plain/refusal';
import { subjectNameOf } from '../../rules/classes/courses';
import { membershipOf, needAdministrator, openClass } from '../../rules/rights';
import { needing, teacher, type Endpoints } from '../endpoint';

/** The subjects of a class, each with the teachers who teach it there. */
function teachersOfClass({ classId }: { classId: string }, call: SignedInCall) {
  const { db } = call;
  // Reading needs no more than access to the class, whereas the changes below need an
  // administrator.
  const { gradeId, organId } = openClass(call, classId);
  const { subjectIds } = db.organs.get(organId);
  // Courses of the class's grade, cut down to the subjects the school offers. A course that nobody
  // teaches yet stays in the list with no teachers, so that one can be appointed.
  const courseInfo = db.courses
    .where((course) => course.gradeId === gradeId && subjectIds.includes(course.subjectId))
    .map((course) => ({
      courseId: course.id,
      subjectName: subjectNameOf(course),
      teachers: db.courseTeachers
        .where((entry) => entry.classId === classId && entry.courseId === course.id)
        .map((entry) => ({
          id: entry.id,
          teacherId: entry.teacherId,
          teacherName: db.accounts.get(entry.teacherId).name,
        })),
    }));
  return { courseInfo };
}

interface Appointments {
  classId: string;
  ccts: { courseId: string; teacherId: string }[];
}

function appointTeachers({ classId, ccts }: Appointments, call: SignedInCall) {
  const { db } = call;
  // The school is taken from the class and not from the request, so the right is checked where the
  // change happens.
  const { organId, gradeId } = db.classes.get(classId);
  needAdministrator(call, organId);
  // This loop only checks. Joined with the next one, a bad third entry would leave the first two
  // appointed.
  for (const { courseId, teacherId } of ccts) {
    if (db.courses.get(courseId).gradeId !== gradeId) throw new Refusal('该年级没有此课程');
    // The question is about the appointed teacher, not the caller, so membershipOf gets an object
    // with her id as the account.
    if (!membershipOf({ db, account: { id: teacherId } }, organId)) throw new Refusal('该老师不属于本校');
  }
  for (const { courseId, teacherId } of ccts) {
    // Looked up anew for each entry, so a pair listed twice is added once, and repeating the
    // request adds nothing. Teachers who are not in the list keep their place; removing is left to
    // dismissTeachers.
    const isKnown = db.courseTeachers.first(
      (entry) => entry.classId === classId && entry.courseId === courseId && entry.teacherId === teacherId,
    );
    if (!isKnown) db.courseTeachers.add({ id: db.newId(), classId, courseId, teacherId });
  }
}

function dismissTeachers({ ids }: { ids: string[] }, call: SignedInCall) {
  const { db } = call;
  const entries = ids.map((id) => db.courseTeachers.get(id));
  // The ids may belong to classes of different schools, so the right is needed for every one
  // before the first removal.
  for (const { classId } of entries) needAdministrator(call, db.classes.get(classId).organId);
  for (const entry of entries) db.courseTeachers.remove(entry);
}

/** Who teaches which subject in a class. */
export const courseTeachers: Endpoints = {
  '/xqdb/class/queryClassCourseTeacherRelation': teacher(teachersOfClass),
  '/xqdb/class/setClassCourseTeacherRelation': teacher(needing(['ccts'], appointTeachers)),
  '/xqdb/class/deleteClassCourseTeacherRelation': teacher(needing(['ids'], dismissTeachers)),
};

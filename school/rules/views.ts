/*
 * Builds plain reply objects from stored records, for the signed-in user, schools, classes and
 * students. Fields are picked by name, so one added to a record reaches no reply until it is
 * listed here too. The larger replies embed the smaller: `loginUser` and `studentRecord` both use
 * `organDomain`, and `studentRecord` takes its classes from `classesOf`.
 */
import type { LoginUser, OrganDomain } from '@/domain/account/user';
import { editions, grades, pick, subjects } from '../catalogues/lookups';
import type { ClassStudent, OrganClass } from '../records/classes';
import type { Database } from '../records/database';
import type { Organ, Student } from '../records/people';
import type { Caller } from '../server/endpoint';
import { administers, membershipOf } from './rights';

/** Records as the apps get them. */

export function organDomain(organ: Organ): OrganDomain {
  const { id, name, areaId, contactMobile, strokeManage, isOcScore, answerReportScore } = organ;
  return { id, name, areaId, contactMobile, strokeManage, isOcScore, answerReportScore };
}

/**
 * `isAdmin` runs the other way round from the stored flag: 0 for an administrator, 1 for everybody
 * else.
 */
export function loginUser(caller: Caller): LoginUser {
  const { id, name, username, mobile, email, sex, headPortraitUrl } = caller.account;
  const organ = caller.db.organs.find(caller.session.organId);
  const membership = membershipOf(caller, organ?.id);
  return {
    id,
    name,
    username,
    mobile,
    email,
    sex,
    headPortraitUrl,
    isAdmin: administers(caller, organ?.id) ? 0 : 1,
    organDomain: organ && organDomain(organ),
    gradeDomains: pick(grades, membership?.gradeIds),
    subjectDomains: pick(subjects, membership?.subjectIds),
    editionDomains: pick(editions, membership?.editionIds),
  };
}

export const gradeOf = (gradeId: string) => grades.find(({ id }) => id === gradeId);

export const studentCount = (db: Database, classId: string) =>
  db.classStudents.where((entry) => entry.classId === classId).length;

/**
 * The student count is taken from the seats at each call, not from the class itself.
 */
export function classRecord(db: Database, organClass: OrganClass) {
  const { id, name, gradeId, classNum, seriesName, createTime, type, headTeacherId, organId } = organClass;
  return {
    id,
    name,
    gradeId,
    classNum,
    seriesName,
    createTime,
    type,
    headTeacherId,
    organId,
    studentCount: studentCount(db, id),
  };
}

/** A student's classes, those of the school before study groups. */
export const classesOf = (db: Database, studentId: string): OrganClass[] =>
  db.classStudents
    .where((entry: ClassStudent) => entry.studentId === studentId)
    .map(({ classId }) => db.classes.get(classId))
    .sort((a, b) => b.type - a.type);

/**
 * `first` goes out only when true: false becomes undefined, which JSON leaves out.
 */
export function studentRecord(db: Database, student: Student, first?: boolean) {
  const { id, name, sex, email, headPortraitUrl, organId } = student;
  // `find` asks first whether the head teacher has an account; if not, `headTeacher` is undefined
  // and `get` isn't reached.
  const classes = classesOf(db, id).map((entry) => ({
    id: entry.id,
    name: entry.name,
    type: entry.type,
    gradeId: entry.gradeId,
    grade: gradeOf(entry.gradeId),
    headTeacher: db.accounts.find(entry.headTeacherId) && { name: db.accounts.get(entry.headTeacherId).name },
  }));
  // `classesOf` sorts by type, highest first: of types 1 and 2, the class of type 2 leads. A
  // student without classes gets undefined here and empty lists below.
  const organClass = classes[0];
  return {
    id,
    name,
    sex,
    email,
    headPortraitUrl,
    first: first || undefined,
    organDomain: organDomain(db.organs.get(organId)),
    organClass,
    organClasses: classes,
    classes,
  };
}

import { randomInt } from 'node:crypto';
import { regMobile } from '@/config/constants';
import { subjects } from '../../catalogues/lookups';
import type { OrganClass } from '../../records/classes';
import type { Database } from '../../records/database';
import { hashPassword } from '../../rules/account/passwords';
import { accountOf, enrol, entrust, join, makeAccount } from '../../rules/account/people';
import { needFreeNumber } from '../../rules/classes/studentNumbers';
import { briefOf, weeklyRecordOf, wrongAnswersIn } from '../../rules/reports/brief';
import { membershipOf, needAdministrator, openClass, teachesClass } from '../../rules/rights';
import { classRecord, gradeOf } from '../../rules/views';
import { classOnBoard } from '../../rules/works/access';
import {
  administrator,
  needing,
  open,
  signedIn,
  teacher,
  type Endpoints,
  type SignedInCall,
} from '../../server/endpoint';
import { forbidden, Refusal } from '../../server/refusal';

const subjectName = (db: Database, courseId: string) =>
  subjects.find(({ id }) => id === db.courses.get(courseId).subjectId)?.name;

const withGrade = (db: Database, entry: OrganClass) => ({
  ...classRecord(db, entry),
  gradeDomain: gradeOf(entry.gradeId),
});

const managedClasses = (call: SignedInCall) =>
  call.db.classes.where((entry) => entry.organId === call.session.organId && teachesClass(call, entry));

interface NewClass {
  gradeId: string;
  semester: number | null;
  seriesName: string;
  name: string;
  courseId: string;
}

function createClass({ gradeId, semester, seriesName, name, courseId }: NewClass, call: SignedInCall) {
  const { db, account, session } = call;
  const organId = session.organId;
  if (!organId || !membershipOf(call, organId)) throw forbidden();
  if (db.courses.get(courseId).gradeId !== gradeId) throw new Refusal('当前学校未设置课程');
  const ofSchool = db.classes.where((entry) => entry.organId === organId);
  if (ofSchool.some((entry) => entry.name === name && entry.seriesName === seriesName))
    throw new Refusal(`${seriesName}级已有${name}`);
  const organClass = db.classes.add({
    id: db.newId(),
    organId,
    gradeId,
    semester,
    seriesName,
    name,
    type: 0,
    classNum: Math.max(0, ...ofSchool.map(({ classNum }) => classNum)) + 1,
    createTime: Date.now(),
    creatorId: account.id,
    chosenBy: [],
  });
  db.courseTeachers.add({ id: db.newId(), classId: organClass.id, courseId, teacherId: account.id });
  return classRecord(db, organClass);
}

function classStudents({ classId }: { classId: string }, call: SignedInCall) {
  const { db, account } = call;
  openClass(call, classId);
  const taught = db.courseTeachers.first((entry) => entry.classId === classId && entry.teacherId === account.id);
  const wrongAnswersOf = wrongAnswersIn(call, classId);
  const rows = db.classStudents
    .where((seat) => seat.classId === classId)
    .sort((a, b) => Number(a.studentNum) - Number(b.studentNum))
    .map(({ studentId, studentNum }) => {
      const { id, name, sex, username } = db.students.get(studentId);
      const pen = db.pens.first(({ holderId }) => holderId === id);
      return {
        id,
        classId,
        name,
        sex,
        studentNum,
        username,
        bind: pen !== undefined,
        smartPen: pen && { mac: pen.mac },
        ...briefOf(wrongAnswersOf(id)),
      };
    });
  return { dateList: rows, course: taught && { id: taught.courseId, subjectName: subjectName(db, taught.courseId) } };
}

/** In each of the classes first the caller, as a row of user type 2, then the students. */
function classMembers({ classIds }: { classIds: string[] }, call: SignedInCall) {
  const { db, account } = call;
  return classIds.flatMap((id) => {
    const { id: classId, gradeId } = classOnBoard(call, id);
    const own = { id: `${id}${account.id}`, classId, gradeId, studentId: account.id, studentName: account.name };
    const students = db.classStudents
      .where((seat) => seat.classId === id)
      .map((seat) => ({ ...seat, gradeId, userType: 4, studentName: db.students.get(seat.studentId).name }));
    return [{ ...own, studentNum: '00', userType: 2 }, ...students];
  });
}

/** Letters and digits that nobody takes for each other when copied from paper. */
const passwordCharacters = 'abcdefghjkmnpqrstuvwxyz23456789';
const firstPassword = () =>
  `${Array.from({ length: 6 }, () => passwordCharacters[randomInt(passwordCharacters.length)]).join('')}${randomInt(10, 100)}`;

interface NewStudent {
  classId: string;
  name: string;
  studentNum: string;
  /** Of a parent, who then finds the child in their account. */
  mobile?: string;
}

function addStudent({ classId, name, studentNum, mobile }: NewStudent, call: SignedInCall) {
  const { db } = call;
  const { organId } = openClass(call, classId);
  if (!name.trim()) throw new Refusal('请输入真实姓名');
  if (mobile && !regMobile.test(mobile)) throw new Refusal('请输入正确的手机号');
  needFreeNumber(db, classId, studentNum);
  const password = firstPassword();
  const student = enrol(db, db.organs.get(organId), { name: name.trim() }, hashPassword(password));
  db.classStudents.add({ id: db.newId(), classId, studentId: student.id, studentNum });
  if (mobile) {
    const carer =
      accountOf(call.db, 'parent', mobile) ?? makeAccount(db, { realm: 'parent', name: `${student.name}家长`, mobile });
    join(db, carer.id, organId);
    entrust(db, carer.id, student.id);
  }
  return { username: student.username, password };
}

interface ClassFilter {
  organId?: string;
  gradeIds?: string[];
  seriesNames?: string[];
  type?: number | null;
}

const matching =
  ({ gradeIds, seriesNames, type }: ClassFilter) =>
  (entry: OrganClass) =>
    (!gradeIds || gradeIds.includes(entry.gradeId)) &&
    (!seriesNames || seriesNames.includes(entry.seriesName)) &&
    (typeof type !== 'number' || entry.type === type);

function organClasses(filter: ClassFilter, call: SignedInCall) {
  const organId = filter.organId ?? call.session.organId;
  needAdministrator(call, organId);
  return call.db.classes
    .where((entry) => entry.organId === organId && matching(filter)(entry))
    .map((entry) => withGrade(call.db, entry));
}

/** The subjects of a class, each with the teachers who teach it there. */
function courseTeachers({ classId }: { classId: string }, call: SignedInCall) {
  const { db } = call;
  const { gradeId, organId } = openClass(call, classId);
  const { subjectIds } = db.organs.get(organId);
  const courseInfo = db.courses
    .where((course) => course.gradeId === gradeId && subjectIds.includes(course.subjectId))
    .map(({ id }) => ({
      courseId: id,
      subjectName: subjectName(db, id),
      teachers: db.courseTeachers
        .where((entry) => entry.classId === classId && entry.courseId === id)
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
  const { organId } = db.classes.get(classId);
  needAdministrator(call, organId);
  for (const { courseId, teacherId } of ccts) {
    const isOfSchool = db.memberships.first((entry) => entry.userId === teacherId && entry.organId === organId);
    if (!isOfSchool) throw new Refusal('该老师不属于本校');
    const isKnown = db.courseTeachers.first(
      (entry) => entry.classId === classId && entry.courseId === courseId && entry.teacherId === teacherId,
    );
    if (!isKnown) db.courseTeachers.add({ id: db.newId(), classId, courseId, teacherId });
  }
}

function dismissTeachers({ ids }: { ids: string[] }, call: SignedInCall) {
  const { db } = call;
  const entries = ids.map((id) => db.courseTeachers.get(id));
  for (const { classId } of entries) needAdministrator(call, db.classes.get(classId).organId);
  for (const entry of entries) db.courseTeachers.remove(entry);
}

export const classes: Endpoints = {
  '/xqdb/class/queryManagedClasses': teacher<{ queryAppends?: string[] }>(({ queryAppends }, call) =>
    managedClasses(call).map((entry) =>
      (queryAppends?.includes('withGrade') ? withGrade : classRecord)(call.db, entry),
    ),
  ),
  // For registration, so before anybody has signed in: nothing of the students.
  '/xqdb/class/listOrganClass': open<ClassFilter>((filter, { db }) =>
    db.classes
      .where((entry) => entry.organId === filter.organId && matching(filter)(entry))
      .map(({ id, name, gradeId, headTeacherId }) => ({
        id,
        name,
        gradeId,
        gradeDomain: gradeOf(gradeId),
        headTeacherId,
      })),
  ),
  '/xqdb/class/queryClasses': teacher(organClasses),
  '/xqdb/class/listSeriesYear': administrator<ClassFilter>((filter, { db, session }) => [
    ...new Set(
      db.classes
        .where((entry) => entry.organId === session.organId && matching(filter)(entry))
        .map(({ seriesName }) => seriesName)
        .sort()
        .reverse(),
    ),
  ]),
  '/xqdb/class/teacherCreateClass': teacher(createClass),
  '/xqdb/course/queryCourses': signedIn<{ gradeIds: string[] }>(
    needing(['gradeIds'], ({ gradeIds }, { db }) => db.courses.where(({ gradeId }) => gradeIds.includes(gradeId))),
  ),

  '/qbms/qbRest/queryOneManagerClassStudents': teacher(classStudents),
  '/qbms/qbRest/queryOneManagerClassStudentV2s': teacher(classStudents),
  '/qbms/qbRest/queryStudentWeeksReport': teacher<{ classId: string; userOrStudentId: string }>(
    ({ classId, userOrStudentId }, call) => {
      openClass(call, classId);
      const isThere = call.db.classStudents.first(
        (seat) => seat.classId === classId && seat.studentId === userOrStudentId,
      );
      return isThere ? weeklyRecordOf(wrongAnswersIn(call, classId)(userOrStudentId)) : null;
    },
  ),
  '/xqdb/classStudent/queryClassStudentsWithTeacher': teacher(needing(['classIds'], classMembers)),
  '/xqdb/student/addStudent2Class': teacher(needing(['name'], addStudent)),
  '/xqdb/student/removeStudentFromClass': teacher<{ classId: string; studentIds: string[] }>(
    needing(['studentIds'], ({ classId, studentIds }, call) => {
      openClass(call, classId);
      call.db.classStudents.removeWhere((seat) => seat.classId === classId && studentIds.includes(seat.studentId));
    }),
  ),

  '/xqdb/class/queryClassCourseTeacherRelation': teacher(courseTeachers),
  '/xqdb/class/setClassCourseTeacherRelation': teacher(needing(['ccts'], appointTeachers)),
  '/xqdb/class/deleteClassCourseTeacherRelation': teacher(needing(['ids'], dismissTeachers)),
};

/*
 * Lists the classes of a school in several views and lets a teacher create one. The views share
 * matching as their filter and differ in whom they serve: a teacher sees the classes she manages,
 * an administrator those of a school, and somebody registering a short form without students.
 * Creating a class also makes its creator the teacher of the chosen course, and goes through
 * makeOnce because of requests sent twice.
 */
import type { SignedInCall } from '../../calls/call';
import { gradeOf } from '../../catalogues/lookups';
import { forbidden, Refusal } from '../../plain/refusal';
import type { OrganClass } from '../../records/classes';
import type { Database } from '../../records/database';
import { classReply } from '../../rules/classes/classReply';
import { makeOnce } from '../../rules/makeOnce';
import { managedClasses, membershipOf, needAdministrator } from '../../rules/rights';
import { administrator, needing, open, signedIn, teacher, type Endpoints } from '../endpoint';

const withGrade = (db: Database, entry: OrganClass) => ({
  ...classReply(db, entry),
  gradeDomain: gradeOf(entry.gradeId),
});

interface NewClass {
  gradeId: string;
  semester: number | null;
  seriesName: string;
  name: string;
  courseId: string;
}

function createClass(request: NewClass, call: SignedInCall) {
  const { gradeId, semester, seriesName, name: given, courseId } = request;
  const { db, account, session } = call;
  const name = given.trim();
  // The school is that of the session, and membership is asked again because a session may have
  // none.
  const organId = session.organId;
  if (!organId || !membershipOf(call, organId)) throw forbidden();
  if (!name) throw new Refusal('请输入班级名称');
  // Class and course must be of the same grade, as the course is tied to the class right away.
  if (db.courses.get(courseId).gradeId !== gradeId) throw new Refusal('当前学校未设置课程');
  // Read once, before anything is added, and used both for finding the twin and for the next class
  // number.
  const ofSchool = db.classes.where((entry) => entry.organId === organId);
  // The id is drawn first because two records carry it. The class number is one above the highest
  // in the school: after 1, 2 and 5 comes 6, and the 0 in Math.max makes the first class 1.
  function make() {
    const id = db.newId();
    db.courseTeachers.add({ id: db.newId(), classId: id, courseId, teacherId: account.id });
    return db.classes.add({
      id,
      organId: organId!,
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
  }
  // Compared with the trimmed name. The same name under another seriesName is a different class.
  const twin = ofSchool.find((entry) => entry.name === name && entry.seriesName === seriesName);
  return classReply(db, makeOnce(call, request, { twin, refusal: `${seriesName}级已有${name}`, make }));
}

interface ClassFilter {
  organId?: string;
  gradeIds?: string[];
  seriesNames?: string[];
  type?: number | null;
}

/**
 * A list left out lets everything pass, but an empty list lets nothing pass. Type is tested with
 * typeof because 0 is a real type, the one new classes get, while null means no filter.
 */
const matching =
  ({ gradeIds, seriesNames, type }: ClassFilter) =>
  (entry: OrganClass) =>
    (!gradeIds || gradeIds.includes(entry.gradeId)) &&
    (!seriesNames || seriesNames.includes(entry.seriesName)) &&
    (typeof type !== 'number' || entry.type === type);

function organClasses(filter: ClassFilter, call: SignedInCall) {
  const organId = filter.organId ?? call.session.organId;
  // Checks the school that is really queried, whether it came from the request or the session.
  needAdministrator(call, organId);
  return call.school
    .inOwnOrder(call.db.classes.where((entry) => entry.organId === organId && matching(filter)(entry)))
    .map((entry) => withGrade(call.db, entry));
}

/**
 * queryManagedClasses adds the grade only when queryAppends asks for it. listSeriesYear sorts as
 * text in descending order, and the Set drops repeats but keeps that order: 2022, 2023, 2023
 * becomes 2023, 2022.
 */
export const classes: Endpoints = {
  '/xqdb/class/queryManagedClasses': teacher<{ queryAppends?: string[] }>(({ queryAppends }, call) =>
    call.school
      .inOwnOrder(managedClasses(call))
      .map((entry) => (queryAppends?.includes('withGrade') ? withGrade : classReply)(call.db, entry)),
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
  '/xqdb/class/teacherCreateClass': teacher(needing(['name', 'seriesName'], createClass)),
  '/xqdb/course/queryCourses': signedIn<{ gradeIds: string[] }>(
    needing(['gradeIds'], ({ gradeIds }, { db }) => db.courses.where(({ gradeId }) => gradeIds.includes(gradeId))),
  ),
};

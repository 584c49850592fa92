import type { Caller } from '../../calls/call';
import { forbidden, Refusal } from '../../plain/refusal';
import type { Database } from '../../records/database';
import { seatOf, seatsIn } from '../classes/seats';
import { openClass, ownChild } from '../rights';

/** Of the students of a class who have records. */
export const conductsIn = (db: Database, classId: string) =>
  seatsIn(db, classId).flatMap(({ studentId }) => db.conducts.find(studentId) ?? []);

/** The class, for a teacher to whom it is open and for those who care for the student, who must be in it. */
export function classOfStudent(call: Caller, classId: string, studentId: string | undefined) {
  if (call.session.realm === 'teacher') openClass(call, classId);
  else ownChild(call, studentId);
  if (!seatOf(call.db, classId, studentId)) throw forbidden();
  return call.db.classes.get(classId);
}

export function sectionOf(db: Database, organId: string, evalId: string | undefined) {
  const section = db.evalSections.find(evalId);
  if (section?.organId !== organId) throw new Refusal('测评项目不存在');
  return section;
}

/** The groups or teams of a class, with the members who are still in it. */
export function groupsOf(db: Database, classId: string, isTeam = false) {
  const seated = new Set(seatsIn(db, classId).map(({ studentId }) => studentId));
  return db.evalGroups
    .of(classId)
    .filter((group) => group.isTeam === isTeam)
    .map(({ name, studentIds }) => ({
      name,
      members: studentIds.filter((id) => seated.has(id)).map((id) => db.students.get(id)),
    }))
    .filter(({ members }) => members.length > 0);
}

const mostPeriods = 400;

export function checkCount(count: number) {
  if (count > mostPeriods) throw new Refusal('查询的时间范围过大');
}

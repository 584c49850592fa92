/*
 * Ends a person's ties to the school's records, from a single tie to a whole account. Closing an
 * account runs through the other steps: it checks the administrators, ends the sessions, frees the
 * pens, releases each child, leaves each school and blanks the personal data last. Releasing a
 * child deletes the student only when no carer remains. Everything works directly on the shared
 * tables, so the order of the steps decides what later ones still find.
 */
import { settings } from '@/config/build';
import { Refusal } from '../../plain/refusal';
import type { Database } from '../../records/database';
import type { Account, Membership, Student } from '../../records/people';
import type { School } from '../../school';
import { classesOf, unseat } from '../classes/seats';
import { deleteLesson } from '../lessons/deleteLesson';
import { givePen, pensOf } from '../pens/penHolders';
import { deleteWork } from '../works/deleteWork';
import { removeResults } from '../works/removeResults';
import { carersOf, childrenOf } from './families';

/**
 * The holder may be a student or an account; both kinds of id are passed in.
 */
function freePens(school: School, holderId: string) {
  for (const pen of pensOf(school.db, holderId)) givePen({ school }, pen, undefined);
}

/**
 * Removes or detaches the rows that refer to the student and takes the student's own record away
 * last.
 */
function deleteStudent(school: School, student: Student) {
  const { db, strokes } = school;
  const { id } = student;
  // A row without a studentId never matches, so questions meant for everybody in a work stay.
  const isHis = ({ studentId }: { studentId?: string }) => studentId === id;
  freePens(school, id);
  for (const organClass of classesOf(db, id)) unseat(db, organClass.id, id);
  for (const work of db.works.all())
    if (work.ownerId === id) deleteWork(school, work);
    else {
      // In a work of somebody else only this student's results and questions go; the work remains
      // for the others.
      removeResults(school, work.id, id);
      // Of an individual paper.
      db.questions.removeOf(work.id, isHis);
    }
  // A publication without a list is for the whole class and stays undefined. A list that loses its
  // last student becomes [], which still means nobody, not the class.
  for (const publication of db.publications.all())
    publication.studentIds = publication.studentIds?.filter((other) => other !== id);
  // The cover itself stays in its package and merely belongs to nobody.
  for (const cover of db.copyPackages.all().flatMap(({ covers }) => covers))
    if (isHis(cover)) cover.studentId = undefined;
  for (const lesson of db.lessons.where(isHis)) deleteLesson(school, lesson);
  for (const table of [db.boundPages, db.weeklyPapers, db.gameRuns]) table.removeWhere(isHis);
  for (const table of [db.folders, db.ownBooks, strokes.clearRecords]) table.removeOf(id);
  strokes.clear(id, strokes.pagesOf(id));
  // Basket ids begin with the student's id and a space. The space matters: without it, id 12 would
  // also match the baskets of 123.
  db.baskets.removeWhere((basket) => basket.id.startsWith(`${id} `));
  for (const group of db.evalGroups.all()) group.studentIds = group.studentIds.filter((other) => other !== id);
  db.conducts.remove(db.conducts.find(id));
  db.students.remove(student);
}

/** A child whom nobody else cares for goes with all its data; but no student takes himself and his marks off the roll. */
export function releaseChild(school: School, userId: string, student: Student) {
  const { db } = school;
  // Has to come before carersOf is asked, or the leaving account would still count as a carer and
  // the child would never be deleted.
  db.guardians.removeWhere((entry) => entry.userId === userId && entry.studentId === student.id);
  // The first test keeps two missing usernames from counting as equal, which would spare a child
  // that nobody cares for.
  const isHimself = !!student.username && db.accounts.get(userId).username === student.username;
  if (!isHimself && carersOf(db, student.id).length === 0) deleteStudent(school, student);
}

/** The account loses its classes and tasks there; what it has published and recorded stays with the school. */
export function leaveSchool(db: Database, membership: Membership) {
  const { organId, userId } = membership;
  db.memberships.remove(membership);
  db.managerSets.removeOf(userId, (set) => set.organId === organId);
  // Goes whether the leaver was the one checking or the one checked.
  db.spotChecks.removeWhere(
    (check) => check.organId === organId && [check.teacherId, check.managerId].includes(userId),
  );
  // Only classes of this school are touched, so a teacher who belongs to two schools keeps those
  // at the other.
  for (const organClass of db.classes.where((entry) => entry.organId === organId)) {
    db.courseTeachers.removeWhere(({ teacherId, classId }) => teacherId === userId && classId === organClass.id);
    db.screens.removeWhere(({ id, classId }) => id === userId && classId === organClass.id);
    organClass.chosenBy = organClass.chosenBy.filter((id) => id !== userId);
    if (organClass.headTeacherId === userId) organClass.headTeacherId = undefined;
    if (organClass.creatorId === userId) organClass.creatorId = undefined;
  }
}

/** Nobody can make another teacher the administrator in the apps: a school that loses its last one is left without. */
function needOtherAdministrator(db: Database, { id }: Account) {
  // With administrators A and B at one school and A alone at another, A is refused because of the
  // second, while B may go.
  const administrators = db.memberships.where(({ isAdmin }) => isAdmin);
  for (const { organId } of administrators.filter(({ userId }) => userId === id))
    if (!administrators.some((other) => other.organId === organId && other.userId !== id))
      throw new Refusal(
        `您是${db.organs.get(organId).name}唯一的管理员，请先联系客服移交管理权限：${settings.customerHotline}`,
      );
}

const loginEnded = { method: 'clienterror', errCode: '209066', errMsg: '登录已失效，请重新登录' };

export function closeAccount(school: School, account: Account) {
  const { db } = school;
  // Comes first because it can throw: a refused closing leaves sessions, pens and children as they
  // were.
  needOtherAdministrator(db, account);
  school.sessions.endAllOf(account.id);
  // Another server says so, too, and before it replies.
  if (school.isAnother) school.sockets.send(account.id, loginEnded);
  else school.sockets.closeAll(account.id);
  freePens(school, account.id);
  for (const student of childrenOf(db, account.id)) releaseChild(school, account.id, student);
  for (const membership of db.memberships.where(({ userId }) => userId === account.id)) leaveSchool(db, membership);
  // Only the name stays, beside what its owner has written and published.
  const personal = { mobile: '', username: undefined, password: undefined, email: undefined, cache: undefined };
  // Follows the loop over the children, since releaseChild compares the account's username with
  // the student's. The record stays in its table, marked as closed.
  Object.assign(account, personal, { closed: true });
}

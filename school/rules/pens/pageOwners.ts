import type { StudentsMaskMap } from '@/domain/pens/studentsMask';
import type { ClassStudent, OrganClass } from '../../records/classes';
import type { Database } from '../../records/database';

/** Those whose work has not been deleted since. */
export const notebooksOf = (db: Database, { notebookIds = [] }: OrganClass) =>
  db.copyPackages.where(({ hwId }) => !!hwId && notebookIds.includes(hwId));

/** Copy n of a class's smart notebook is that of student number n. */
function notebookCovers(db: Database, seats: ClassStudent[]) {
  const byPage: StudentsMaskMap['classOneStudentNumPages'] = {};
  for (const { classId, studentId, studentNum } of seats)
    for (const { covers } of notebooksOf(db, db.classes.get(classId))) {
      const cover = covers[Number(studentNum) - 1];
      if (cover) (byPage[cover.printedPageId] ??= {})[classId] = studentId;
    }
  return byPage;
}

/** The pages by which a pen knows these students; `seats` are theirs in the classes asked about. */
export function pageOwners(db: Database, studentIds: string[], seats: ClassStudent[]): StudentsMaskMap {
  const asked = new Set(studentIds);
  const ownersOf = (pages: { printedPageId: string; studentId?: string }[]) =>
    Object.fromEntries(
      pages.flatMap(({ printedPageId, studentId = '' }) => (asked.has(studentId) ? [[printedPageId, studentId]] : [])),
    );
  const bound = ownersOf(db.boundPages.all().map(({ id, studentId }) => ({ printedPageId: id, studentId })));
  return {
    studentNumPages: bound,
    studentNumBindPages: bound,
    oneStudentNumPages: ownersOf(db.copyPackages.all().flatMap(({ covers }) => covers)),
    classOneStudentNumPages: notebookCovers(db, seats),
  };
}

/*
 * Settles who writes on a printed page or in a smart notebook. A parent binds a page of a number
 * book to a child, which is stored as a bound page under the page's id; a teacher binds a notebook
 * to a class, which is stored as an id on the class record. Before each step the app can ask a
 * question: who holds the page already, or whether the notebook's work must still be published to
 * the class. The remaining requests read both kinds of binding back, for a teacher's classes or a
 * family's child.
 */
import { regMobile } from '@/config/constants';
import { noClassId } from '@/domain/classes/organClass';
import { halfName } from '@/domain/text/halfName';
import type { Caller, SignedInCall } from '../../calls/call';
import { forbidden, Refusal } from '../../plain/refusal';
import type { Database } from '../../records/database';
import type { BoundPage } from '../../records/pens';
import { carersOf } from '../../rules/account/families';
import { isFamily, ownerIdOf } from '../../rules/caller';
import { seatOf, seatsIn } from '../../rules/classes/seats';
import { pageNamed, type PageName } from '../../rules/pages/findPage';
import { notebooksOf, pageOwners } from '../../rules/pens/pageOwners';
import { readAgain } from '../../rules/readAgain';
import { managedClasses, openClass, ownChild, teacherIdsOf } from '../../rules/rights';
import { classOnBoard, ownPublications, ownWork } from '../../rules/works/access';
import { parent, signedIn, teacher, type Endpoints } from '../endpoint';

/**
 * Hides the fourth to seventh digit: 12345678901 becomes 123****8901. Text that does not begin
 * with seven digits comes back unchanged.
 */
const halfNumber = (mobile: string) => mobile.replace(/^(\d{3})\d{4}/, '$1****');

/** By whom a page may be taken over: whoever can complete the number of one who cares for its student. */
function holderOf({ studentId }: BoundPage, { db }: Caller) {
  const carers = carersOf(db, studentId);
  // Uses the first carer whose number passes regMobile; if none does, the number is an empty text.
  return {
    name: halfName(db.students.get(studentId).name),
    mobile: halfNumber(carers.find(({ mobile }) => regMobile.test(mobile))?.mobile ?? ''),
  };
}

/** No other page may be bound: a teacher's marks on everybody's homework would go to one child. */
function numberPage(db: Database, name: PageName) {
  const page = pageNamed(db, name);
  // An unknown page and a page of any other book get the same refusal.
  if (!page || !db.books.find(page.bookId)?.isNumberBook) throw new Refusal('该页不是学号本的页面');
  return page;
}

function bindPage({ classId, ...page }: PageName & { classId: string }, call: SignedInCall) {
  const { db, session, school } = call;
  const { id: studentId } = ownChild(call, session.studentId);
  // A child without a class is bound under noClassId, the one value that needs no seat.
  if (classId !== noClassId && !seatOf(db, classId, studentId)) throw forbidden();
  const { id } = numberPage(db, page);
  // The present holder must be read before the add, because afterwards the entry under this page
  // id names the new student. Both are needed: the one who loses the page and the one who gets it.
  const studentIds = [studentId, db.boundPages.find(id)?.studentId ?? []].flat();
  db.boundPages.add({ id, studentId });
  // The students on both sides and their teachers are covered, as page owners change for each of
  // them.
  readAgain(
    school,
    studentIds.flatMap((each) => [each, ...teacherIdsOf(db, each)]),
    'pageOwners',
  );
}

interface NotebookBinding {
  classId: string;
  /** The notebook's `hwId`. */
  qbId: string;
}

function notebookAndClass({ classId, qbId }: NotebookBinding, call: SignedInCall) {
  const organClass = openClass(call, classId);
  // A package without an hwId is skipped first, or a request without a qbId would match it as
  // undefined equal to undefined.
  const copies = call.db.copyPackages.first(({ hwId }) => !!hwId && hwId === qbId);
  if (!copies) throw new Refusal('智能本不存在');
  return { organClass, work: ownWork(call, { qbId: copies.workId }) };
}

/** The beginning of a request to publish the notebook's work, while the class lacks it. */
function neededPublication(binding: NotebookBinding, call: SignedInCall) {
  const { classId } = binding;
  const { work } = notebookAndClass(binding, call);
  // Null tells that the class already has the work and the notebook can be bound at once.
  return ownPublications(call, work, classId).length > 0 ? null : { qbId: work.id, isQbOrQbr: 2, classId, delIds: [] };
}

function bindNotebook(binding: NotebookBinding, call: SignedInCall) {
  const { organClass } = notebookAndClass(binding, call);
  // The set keeps each id once, so binding the same notebook again changes nothing.
  organClass.notebookIds = [...new Set(organClass.notebookIds).add(binding.qbId)];
}

function studentsWithNotebook(
  { classId, classIds = [] }: { classId?: string; classIds?: string[] },
  call: SignedInCall,
) {
  const { db } = call;
  // Collected once, before the walk through the classes, and not limited to them.
  const bound = new Set(db.boundPages.all().map(({ studentId }) => studentId));
  return [classId ?? [], classIds]
    .flat()
    .filter((id) => id !== noClassId)
    .flatMap((id) => {
      // A notebook bound to the class counts for all its students. Without one, just those with a
      // page of their own are named: in a class of 30 with two bound pages of two students, that
      // is 2, and with a notebook 30.
      const hasNotebook = notebooksOf(db, classOnBoard(call, id)).length > 0;
      return seatsIn(db, id).filter(({ studentId }) => hasNotebook || bound.has(studentId));
    })
    .map(({ studentId }) => ({ studentId }));
}

function ownersOfPages({ classIds = [] }: { classIds?: string[] }, call: SignedInCall) {
  const { db } = call;
  // A family's answer covers the child in use and the seats it has; the classIds sent are not
  // looked at.
  if (isFamily(call)) {
    const childId = ownerIdOf(call);
    return pageOwners(
      db,
      [childId],
      db.classStudents.where(({ studentId }) => studentId === childId),
    );
  }
  // The app asks by its list of classes, which may still hold one that she has lost.
  const seats = managedClasses(call).flatMap(({ id }) => (classIds.includes(id) ? seatsIn(db, id) : []));
  return pageOwners(
    db,
    seats.map(({ studentId }) => studentId),
    seats,
  );
}

/** Which student or class writes on a printed page or in a smart notebook. */
export const bindings: Endpoints = {
  '/qbms/maskPageRest/queryStudentByPageId': parent<PageName>((page, call) => {
    // Null stands both for a free page and for one that is already this child's, so the parent can
    // go on to bind it. Only a page held by another child names its holder.
    const bound = call.db.boundPages.find(numberPage(call.db, page).id);
    return bound && bound.studentId !== call.session.studentId ? holderOf(bound, call) : null;
  }),
  '/qbms/maskPageRest/bindStudentToMaskPage': parent(bindPage),
  '/qbms/maskPageRest/queryBindClassToMaskPageNeedPublish': teacher(neededPublication),
  '/qbms/maskPageRest/bindClassToMaskPage': teacher(bindNotebook),
  '/qbms/maskPageRest/queryStudentsExtendMaskPages': teacher(studentsWithNotebook),
  '/qbms/maskPageRest/queryStudentsMaskPageDetailV2s': signedIn(ownersOfPages),
};

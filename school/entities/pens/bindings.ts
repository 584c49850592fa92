import { regMobile } from '@/config/constants';
import { noClassId } from '@/domain/classes/organClass';
import { halfName } from '@/domain/text/halfName';
import type { BoundPage } from '../../records/pens';
import { carersOf } from '../../rules/account/families';
import { seatOf } from '../../rules/classes/seats';
import { openClass, ownChild } from '../../rules/rights';
import { ownPublications, ownWork } from '../../rules/works/access';
import { parent, teacher, type Caller, type Endpoints, type SignedInCall } from '../../server/endpoint';
import { forbidden, Refusal } from '../../server/refusal';

interface PrintedPage {
  pageId: string;
  paperType: string;
}

const idOf = ({ pageId, paperType }: PrintedPage) => `${pageId}-${paperType}`;

const halfNumber = (mobile: string) => mobile.replace(/^(\d{3})\d{4}/, '$1****');

/** By whom a page may be taken over: whoever can complete the number of one who cares for its student. */
function holderOf({ studentId }: BoundPage, { db }: Caller) {
  const carers = carersOf(db, studentId);
  return {
    name: halfName(db.students.get(studentId).name),
    mobile: halfNumber(carers.find(({ mobile }) => regMobile.test(mobile))?.mobile ?? ''),
  };
}

function bindPage({ classId, ...page }: PrintedPage & { classId: string }, call: SignedInCall) {
  const { db, session } = call;
  const student = ownChild(call, session.studentId);
  if (classId !== noClassId && !seatOf(db, classId, student.id)) throw forbidden();
  db.boundPages.add({ id: idOf(page), studentId: student.id, classId });
}

interface NotebookBinding {
  classId: string;
  /** The notebook's `hwId`. */
  qbId: string;
}

function notebookAndClass({ classId, qbId }: NotebookBinding, call: SignedInCall) {
  const organClass = openClass(call, classId);
  const copies = call.db.copyPackages.first(({ hwId }) => !!hwId && hwId === qbId);
  if (!copies) throw new Refusal('智能本不存在');
  return { organClass, work: ownWork(call, { qbId: copies.workId }) };
}

/** The beginning of a request to publish the notebook's work, while the class lacks it. */
function neededPublication(binding: NotebookBinding, call: SignedInCall) {
  const { classId } = binding;
  const { work } = notebookAndClass(binding, call);
  return ownPublications(call, work, classId).length > 0 ? null : { qbId: work.id, isQbOrQbr: 2, classId, delIds: [] };
}

function bindNotebook(binding: NotebookBinding, call: SignedInCall) {
  const { organClass } = notebookAndClass(binding, call);
  organClass.notebookIds = [...new Set(organClass.notebookIds).add(binding.qbId)];
}

/** Which student or class writes on a printed page or in a smart notebook. */
export const bindings: Endpoints = {
  '/qbms/maskPageRest/queryStudentByPageId': parent<PrintedPage>((page, call) => {
    const bound = call.db.boundPages.find(idOf(page));
    return bound && bound.studentId !== call.session.studentId ? holderOf(bound, call) : null;
  }),
  '/qbms/maskPageRest/bindStudentToMaskPage': parent(bindPage),
  '/qbms/maskPageRest/queryBindClassToMaskPageNeedPublish': teacher(neededPublication),
  '/qbms/maskPageRest/bindClassToMaskPage': teacher(bindNotebook),
};

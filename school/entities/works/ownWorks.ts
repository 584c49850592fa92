/*
 * Creates, deletes and exports works and proposes names for them. A new work gets its missing
 * subject and grade from the chosen chapter or the teacher's membership, and its missing name from
 * proposedName, which is why the name is settled last. Deleting and exporting first resolve the
 * work through the access rules.
 */
import type { NewWork } from '@/domain/works/newWork';
import type { SignedInCall } from '../../calls/call';
import { Refusal } from '../../plain/refusal';
import { questionsOf } from '../../rules/questions/rows';
import { seesLinkTo } from '../../rules/research/links';
import { membershipOf } from '../../rules/rights';
import { openWork, owns, ownWork } from '../../rules/works/access';
import { addWork } from '../../rules/works/addWork';
import { deleteWork } from '../../rules/works/deleteWork';
import { proposedName } from '../../rules/works/proposedName';
import type { WorkKeys } from '../../rules/works/whichWork';
import { documentsFor, workReply } from '../../rules/works/workReply';
import { signedIn, teacher, type Endpoints } from '../endpoint';

function create(form: NewWork, call: SignedInCall) {
  const membership = membershipOf(call, call.session.organId);
  const chapter = form.chapterKnowledgeId ? call.db.chapters.get(form.chapterKnowledgeId) : undefined;
  // The operators are || because an empty string counts as missing too. Without a subject in the
  // form or a chapter, a membership with subjects 3 and 5 gives 5, the last one; with none of
  // these it is empty.
  const subjectId = form.subjectId || chapter?.subjectId || membership?.subjectIds.at(-1) || '';
  const gradeId = form.gradeId || chapter?.gradeId || membership?.gradeIds.at(-1) || '';
  const work = addWork(call, {
    name: form.name?.trim() || proposedName(call, { subjectId, gradeId }),
    qrType: Number(form.qrType ?? 1),
    subjectId,
    gradeId,
    chapterId: chapter?.id,
    editionId: chapter?.editionId,
    semester: chapter?.semester,
  });
  return workReply(call, work);
}

function exportWork({ id }: { id: string }, call: SignedInCall) {
  // A link visible to the caller opens the work directly; otherwise openWork decides about access.
  const work = seesLinkTo(call, id) ? call.db.works.get(id) : openWork(call, { qbId: id });
  if (questionsOf(call.db, id).length === 0) throw new Refusal('请先上传题目');
  // Only an export by the owner leaves its time on the work, and only once the work is known to
  // have questions.
  if (owns(call, work)) work.exportTime = Date.now();
  return documentsFor(call, work);
}

export const ownWorks: Endpoints = {
  '/qbms/appQbRest/addOwnAppQbr': teacher(create),
  '/qbms/userQuestionBankRest/deleteOwnQbrUserQuestionBankById': signedIn<WorkKeys>((keys, call) =>
    deleteWork(call.school, ownWork(call, keys), call.session),
  ),
  '/qbms/questionRegroupRest/exportQuestionRegroupToWord': signedIn(exportWork),
  '/qbms/qbRest/queryQbtRedisCustomName': signedIn((asked, call) => proposedName(call, asked)),
};

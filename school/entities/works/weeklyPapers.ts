import { pick, subjects } from '../../lookups';
import { week, weekOfYear } from '../../rules/weeks';
import { ownerIdOf } from '../../rules/works/access';
import { worksGivenTo } from '../../rules/works/audience';
import { documentsFor } from '../../rules/works/workReply';
import { parent, type Endpoints, type SignedInCall } from '../../server/endpoint';
import { forbidden } from '../../server/refusal';

/** One paper a week and subject with the child's wrong questions, entered as it is first asked for. */
function papersOfChild(_: object, call: SignedInCall) {
  const { db } = call;
  const studentId = ownerIdOf(call);
  const thisWeek = weekOfYear(Date.now());
  const own = db.weeklyPapers.where((paper) => paper.studentId === studentId);
  for (const { subjectId, createTime } of worksGivenTo(db, studentId)) {
    const isKnown = own.some((paper) => paper.week === thisWeek && paper.subjectId === subjectId);
    if (isKnown || createTime < Date.now() - week) continue;
    own.push(db.weeklyPapers.add({ id: db.newId(), studentId, week: thisWeek, subjectId, isGenerate: 1 }));
  }
  return own.map((paper) => ({ ...paper, subjectDomain: pick(subjects, [paper.subjectId])[0] }));
}

function makeWeeklyPaper({ id }: { id: string }, call: SignedInCall) {
  const paper = call.db.weeklyPapers.get(id);
  if (paper.studentId !== ownerIdOf(call)) throw forbidden();
  paper.isGenerate = 0;
  const sources = worksGivenTo(call.db, paper.studentId).filter(({ subjectId }) => subjectId === paper.subjectId);
  const [subject] = pick(subjects, [paper.subjectId]);
  return {
    qbrId: id,
    qbrName: `第${paper.week}周${subject?.name}错题周报`,
    qbrUrl: sources.map((work) => documentsFor(call, work).wordUrl).find(Boolean),
  };
}

export const weeklyPapers: Endpoints = {
  '/qbms/userWeeklyQbrRest/queryAndAddOwnUserWeeklyQbrs': parent(papersOfChild),
  '/qbms/userWeeklyQbrRest/changeUserWeeklyQbrToQbr': parent(makeWeeklyPaper),
};

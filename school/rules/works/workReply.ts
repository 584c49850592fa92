import { Check } from '@/domain/marking/students';
import type { SignedInCall } from '../../calls/call';
import { subjectOf } from '../../catalogues/lookups';
import type { Database } from '../../records/database';
import type { Publication, Work } from '../../records/works';
import { isFamily, ownerIdOf } from '../caller';
import { documentsOf, nobody } from '../papers/documents';
import { ownPaperState } from '../papers/ownPapers';
import { bankDomain } from '../textbooks/banks';
import { isWorkOpenTo, ownPublications, owns, readingRefusal } from './access';
import { callerGets } from './familyGets';
import { studentState } from './studentState';
import { workState } from './workState';

/** What names a work and never changes with who asks: enough wherever a reply only points to one. */
export function workHeader(db: Database, work: Work) {
  const { id, name, qrType, makeType, isCreate, isCard, isCardTemplate, superId, createTime } = work;
  const { subjectId, gradeId, editionId, semester, chapterId: chapterKnowledgeId } = work;
  const bank = db.banks.find(work.bankId);
  return {
    id,
    name,
    qrType,
    makeType,
    isCreate,
    isCard,
    isCardTemplate,
    superId,
    createTime,
    subjectId,
    gradeId,
    editionId,
    semester,
    chapterKnowledgeId,
    isExtendTemplate: superId ? 0 : 1,
    isQbOrQbr: bank ? 1 : 2,
    ...(bank && { type: 0, questionBankId: bank.id, periodId: id }),
    ...(bank && { periodDomain: { id, name }, questionBankDomain: bankDomain(bank) }),
  };
}

/** The addresses of the paper and of its keys, as far as the caller may have them. */
export function documentsFor(call: SignedInCall, work: Work): { wordUrl?: string; answerUrl?: string } {
  // A research record may show a work in other schools, too: there its individual papers name no student.
  if (!isFamily(call)) return documentsOf(call.origin, work, isWorkOpenTo(call, work) ? undefined : nobody);
  if (owns(call, work)) return documentsOf(call.origin, work);
  if (readingRefusal(call, work)) return {};
  const documents = documentsOf(call.origin, work, ownerIdOf(call));
  return callerGets(call, work.id).keys ? documents : { wordUrl: documents.wordUrl };
}

export const qbrClassSetOf = ({ classId, settings }: Publication) => ({ classId, ...settings });

/** What only the student's card shows. */
function childsState(call: SignedInCall, work: Work, publication: Publication | undefined) {
  if (!publication) return { isClone: 3, ...ownPaperState(call.db, work) };
  const { commitStatus, checkStatus, totalScore } = studentState(call.db, work.id, ownerIdOf(call));
  const { startTime, finishTime } = publication.settings;
  const hasScore = checkStatus !== Check.unmarked && callerGets(call, work.id).scores;
  return {
    commitStatus,
    checkStatus,
    startTime,
    finishTime,
    qbrClassSet: qbrClassSetOf(publication),
    userTotalScore: hasScore ? totalScore : undefined,
  };
}

/** What the list of a teacher's answer cards shows and deletes by. */
const cardFacts = ({ id, subjectId }: Work, publication: Publication | undefined) => ({
  subjectDomain: subjectOf(subjectId),
  startTime: publication?.settings.startTime,
  finishTime: publication?.settings.finishTime,
  userQuestionBankDomain: { questionBankId: id },
});

/** A `questionRegroupDomain`, or a period's entry, as the caller's card shows it. */
export function workReply(call: SignedInCall, work: Work, classId?: string | null) {
  const publications = ownPublications(call, work, classId);
  const state = workState(call.db, work, publications);
  return {
    ...workHeader(call.db, work),
    ...state,
    ...(state.createStatus !== 1 && documentsFor(call, work)),
    ...(work.isCard === 0 && cardFacts(work, publications[0])),
    ...(isFamily(call) && childsState(call, work, publications[0])),
  };
}

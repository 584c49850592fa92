/*
 * Serves the questions of a work in the shapes that different screens need: a flat list, sections
 * with or without results, and a card to edit or fill in. Each reader first opens the work, then
 * takes its rows, and then groups or pages them into replies. Who calls decides much of the
 * outcome: a family gets rows read for its own child and an answer sheet without keys, a teacher
 * the card with keys. sourceWork is the stricter way in, used for the flat list and the card,
 * while sections goes through openWork alone.
 */
import { isObjective } from '@/domain/works/questionTypes';
import type { Caller, SignedInCall } from '../../calls/call';
import { forbidden } from '../../plain/refusal';
import type { Work } from '../../records/works';
import { childOf, isFamily, ownerIdOf } from '../../rules/caller';
import { lessonLists } from '../../rules/lessons/lessonReply';
import { onPage } from '../../rules/questions/paging';
import { pickingReplies } from '../../rules/questions/pickingReply';
import { questionReply, withoutKeys } from '../../rules/questions/questionReply';
import { childsResult, resultReplies } from '../../rules/questions/resultReply';
import { rowsOf } from '../../rules/questions/rows';
import { sectionReply, sectionsOf } from '../../rules/questions/sections';
import { periodsOf } from '../../rules/textbooks/banks';
import { isTemplateOfSchool, openWork, ownPublications, owns } from '../../rules/works/access';
import { callerGets } from '../../rules/works/familyGets';
import { isFinal } from '../../rules/works/handInByApp';
import { handInOf, studentState } from '../../rules/works/studentState';
import type { WorkKeys } from '../../rules/works/whichWork';
import { qbrClassSetOf, workReply } from '../../rules/works/workReply';
import { signedIn, teacher, type Endpoints } from '../endpoint';

interface Request extends WorkKeys {
  /** Sent by the screens on which questions are picked. */
  qbPage?: number | null;
  classId?: string | null;
  studentId?: string | null;
}

/**
 * Rows are read for one child when a family calls. For a teacher the owner stays undefined, and
 * the rows are those of the work itself.
 */
const rowsFor = (call: Caller, work: Work) => rowsOf(call.db, work.id, isFamily(call) ? ownerIdOf(call) : undefined);

/** To pick from and to edit; a colleague's work is not open for that. */
function sourceWork(call: Caller, keys: WorkKeys) {
  const work = openWork(call, keys);
  // A teacher passes on any one of three grounds: the work belongs to a bank, is her own, or is a
  // template of the school. Families skip this test and rely on openWork.
  if (!isFamily(call) && !work.bankId && !owns(call, work) && !isTemplateOfSchool(call, work)) throw forbidden();
  return work;
}

/** Headings and questions as one list. */
function flatList(request: Request, call: SignedInCall) {
  const { rows, bar } = onPage(call.db, rowsFor(call, sourceWork(call, request)), request.qbPage);
  return { ...bar, detailList: rows.map(pickingReplies(call)) };
}

/** One period of a teaching aid, the first unless another is named; an exam paper has but one. */
function ofBank({ questionBankId, periodId, qbPage }: Request & { questionBankId: string }, call: SignedInCall) {
  // If the named period isn't in this bank, work is undefined and no periodId is passed on. A
  // period of another bank is therefore not opened by way of this one.
  const work = periodsOf(call.db, questionBankId).find(({ id }) => !periodId || id === periodId);
  return flatList({ periodId: work?.id, qbPage }, call);
}

function childsPhotos(call: SignedInCall, work: Work) {
  // A work not yet handed in gives an empty list. A photo without a marked version keeps
  // checkPhotoUrl empty instead of getting an address made of the origin alone.
  const photos = handInOf(call.db, work.id, ownerIdOf(call))?.photos ?? [];
  return photos.map(({ id, path, markedPath }) => ({
    id,
    photoUrl: call.origin + path,
    checkPhotoUrl: markedPath && call.origin + markedPath,
  }));
}

/** In sections: one page of them to pick from, or all with their results. */
function sections(request: Request, call: SignedInCall) {
  const { db } = call;
  if (isFamily(call)) childOf(call, request);
  const work = openWork(call, request);
  const { rows, bar } = onPage(db, rowsFor(call, work), request.qbPage);
  // The test is for a number, not for truth, so page 0 still counts as picking; null or no qbPage
  // leads on to the full reply with results.
  if (typeof request.qbPage === 'number') {
    const replyOf = pickingReplies(call);
    return { ...bar, detailList: sectionsOf(rows).map((section) => sectionReply(db, section, replyOf)) };
  }
  // Both reply makers are built once for the work and then applied to each row. Where they give a
  // field of the same name, the one from the lessons wins, as it is spread last.
  const resultOf = resultReplies(call, work, request.classId);
  const lessonsOn = lessonLists(call);
  return {
    qbDomain: workReply(call, work, request.classId),
    qbrClassSet: ownPublications(call, work, request.classId).map(qbrClassSetOf)[0],
    qbrPhotoDomains: childsPhotos(call, work),
    detailList: sectionsOf(rows).map((section) =>
      sectionReply(db, section, (row) => ({ ...resultOf(row), ...lessonsOn(row) })),
    ),
  };
}

/** What the child can answer in the app, with what it has answered; never with keys. */
function answerSheet(call: SignedInCall, work: Work) {
  const { db } = call;
  const gets = callerGets(call, work.id);
  const state = studentState(db, work.id, ownerIdOf(call));
  // Keeps only rows with isTitle 1 whose topic is of an objective type; isTitle is tested first,
  // so no topic is looked up for other rows. A section left with no rows is dropped with its
  // heading: of two sections, one holding only essay questions, the sheet shows one.
  const detailList = sectionsOf(rowsFor(call, work))
    .map(({ heading, rows }) => ({
      heading,
      rows: rows.filter(({ isTitle, topicId }) => isTitle === 1 && isObjective(db.topics.get(topicId).qbTypeId)),
    }))
    .filter(({ rows }) => rows.length > 0)
    .map((section) =>
      sectionReply(db, section, (row) => {
        // Undefined where the child hasn't answered yet; the reply then has no firstSfsId.
        const stored = state.answers.find(({ questionId }) => questionId === row.id);
        // The remark is how the form learns that it can't change an answer.
        const answer = stored && isFinal(stored) ? { ...stored, remark: stored.remark ?? 'autoCorrect' } : stored;
        // The child's result is spread over the question, so its fields win over those of the same
        // name. firstSfsId is the id of the stored answer.
        return {
          ...questionReply(db, row, withoutKeys),
          ...childsResult(db, row, answer, gets),
          firstSfsId: stored?.id,
        };
      }),
    );
  // Taken from the first of the caller's publications. It is spread last into the work's reply, so
  // without a publication isPhoto is undefined there.
  const isPhoto = ownPublications(call, work)[0]?.settings.isPhoto;
  return {
    questionRegroupDomain: { ...workReply(call, work), isPhoto },
    qbrPhotoDomains: childsPhotos(call, work),
    detailList,
  };
}

/** A teacher reads a card to edit it, a family to fill it in. */
function card(keys: WorkKeys, call: SignedInCall) {
  const { db } = call;
  // The same gate for both readers; only afterwards does the card split into the family's sheet
  // and the teacher's view with keys.
  const work = sourceWork(call, keys);
  if (isFamily(call)) return answerSheet(call, work);
  return {
    questionRegroupDomain: workReply(call, work),
    detailList: sectionsOf(rowsOf(db, work.id)).map((section) =>
      sectionReply(db, section, (row) => questionReply(db, row, { keys: true })),
    ),
  };
}

export const workQuestions: Endpoints = {
  '/qbms/qbRest/queryQuestionRegroupToCheck': signedIn(flatList),
  '/qbms/qbRest/queryQuestionBankToCheck': teacher(ofBank),
  '/qbms/qbRest/queryEpQuestionBankToCheck': teacher(ofBank),
  '/qbms/appQbRest/queryAppQbts': signedIn(sections),
  '/qbms/qbRest/queryQuestionRegroupToJobCheck': signedIn(card),
};

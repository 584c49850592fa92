/*
 * Serves the marking screens: a student's answer boxes, the students of the asked classes with
 * their marks, and the choice of model answers. Each query finds the work from the request and
 * makes sure that the caller has published it to the student or classes concerned before it reads
 * answers or marks. Saving marks is left to saveMarks, which runs through ofList under two
 * addresses.
 */
import type { ModelInfo } from '@/domain/marking/userMark';
import type { SignedInCall } from '../../calls/call';
import { groupBy } from '../../plain/groupBy';
import { isAmong } from '../../plain/matching';
import { forbidden, Refusal } from '../../plain/refusal';
import { answerToMark } from '../../rules/marking/answerToMark';
import { boxReply } from '../../rules/marking/boxReply';
import { setModel } from '../../rules/marking/modelAnswer';
import { savedMarks } from '../../rules/marking/savedMarks';
import { saveMarks } from '../../rules/marking/saveMarks';
import { isQuestionOf } from '../../rules/questions/rows';
import { ownUpload } from '../../rules/uploads';
import { hasPublishedTo, ownPublications } from '../../rules/works/access';
import { seatsReached } from '../../rules/works/audience';
import { stateReply } from '../../rules/works/stateReply';
import { statesOn } from '../../rules/works/studentState';
import { workMeant, type WorkKeys } from '../../rules/works/whichWork';
import { ofList, teacher, type Endpoints } from '../endpoint';

interface Request extends WorkKeys {
  /** When marking by question. */
  qbtIds?: string[] | null;
}

/** A student's boxes by page. */
function boxesOfStudent(request: Request & { studentId: string }, call: SignedInCall) {
  const { db } = call;
  const { studentId, qbtIds } = request;
  const work = workMeant(db, request);
  if (!hasPublishedTo(call, work.id, studentId)) throw forbidden();
  // Boxes are narrowed both by the asked questions and by whether the question is one of this
  // student's.
  const boxes = db.boxes
    .of(work.id)
    .filter(({ questionId }) => isAmong(qbtIds, questionId) && isQuestionOf(db.questions.get(questionId), studentId))
    .map((box) => boxReply(call, box, studentId));
  // The result is an object keyed by paper type and page: boxes of type 1 on page 7 are found
  // under "1_7".
  return Object.fromEntries(groupBy(boxes, ({ paperType, pageId }) => `${paperType}_${pageId}`));
}

/** The students of the asked classes with what they have answered and what is marked. */
function studentsToMark(request: Request & { classIds?: string[] | null }, call: SignedInCall) {
  const { db } = call;
  const { classIds, qbtIds } = request;
  const work = workMeant(db, request);
  const own = ownPublications(call, work);
  // A single class outside the caller's own publications refuses the whole request. Without
  // classIds only the first test counts: there must be some publication of hers.
  if (own.length === 0 || classIds?.some((id) => !own.some(({ classId }) => classId === id))) throw forbidden();
  // States and marks are prepared once for the work and then picked for each seat, so the work
  // isn't read again for every student.
  const stateOf = statesOn(db, work.id, qbtIds);
  const marks = db.boxMarks.of(work.id).filter(({ boxId }) => isAmong(qbtIds, db.boxes.get(boxId).questionId));
  const asked = own.filter(({ classId }) => isAmong(classIds, classId));
  return seatsReached(db, asked).map((seat) => {
    // Seats without an answer or mark stay in the list; their marks are then an empty array.
    const state = stateOf(seat.studentId);
    return {
      ...stateReply(db, seat, state),
      studentFlawSweeperDomains: state.answers.map(answerToMark),
      userMarkCanvasDatas: marks
        .filter(({ studentId }) => studentId === seat.studentId)
        .flatMap((entry) => savedMarks(call, entry, { scores: true })),
    };
  });
}

/**
 * Values of isModel that choose a kind. 0 isn't here because flagModel handles it earlier; another
 * number finds no kind and is refused.
 */
const modelKinds = new Map([
  [1, 'perfect' as const],
  [2, 'misexplain' as const],
]);

function flagModel({ sfsId, isModel, modelUrl }: ModelInfo, call: SignedInCall) {
  const { db, school, origin } = call;
  const answer = db.answers.get(sfsId);
  if (!hasPublishedTo(call, answer.workId, answer.studentId)) throw forbidden();
  // Taking the flag away comes before the image is checked, so it needs no valid modelUrl.
  if (isModel === 0) return setModel(school, answer);
  const kind = modelKinds.get(isModel);
  const kept = answer.model?.path;
  // A client that changes only the kind sends back the address it was given. With "/m/7.png"
  // stored, the origin followed by "/m/7.png" keeps that path; a different address has to be an
  // upload of the caller's own.
  const path = kept && modelUrl === origin + kept ? kept : ownUpload(call, modelUrl);
  if (!kind || !path) throw new Refusal('典型答案的图片不存在');
  setModel(school, answer, { kind, path });
}

export const marks: Endpoints = {
  '/qbms/bbbRest/queryOneStudentQbMarks': teacher(boxesOfStudent),
  '/qbms/userMarkRest/queryOrganOnePageQbWriteDetails': teacher(studentsToMark),
  '/qbms/userMarkRest/addAndUpdateUserMarkV2s': teacher(ofList(saveMarks)),
  '/qbms/userMarkRest/addAndUpdateUserMarks': teacher(ofList(saveMarks)),
  '/qbms/studentFlawSweeperRest/updateStudentFlawSweeperModel': teacher(flagModel),
};

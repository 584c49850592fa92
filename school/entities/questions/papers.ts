/*
 * Turns a basket of picked questions, or an earlier work, into a paper. One endpoint serves both
 * hand-ins and papers made from a basket: isHandIn sends the request to handInByApp or to
 * paperOfBasket. The basket path collects the fields and the picked questions, then either
 * previews or makes the paper, and only a made paper touches the basket. The other two endpoints
 * belong to parents: one counts the similar questions to be had for a work, the other makes a
 * paper of them, and both draw on similarQuestions so that count and paper agree.
 */
import { BasketKind } from '@/domain/papers/basket';
import type { SignedInCall } from '../../calls/call';
import { Refusal } from '../../plain/refusal';
import type { BasketEntry } from '../../records/baskets';
import type { PublishSettings } from '../../records/works';
import { isFamily, ownerIdOf } from '../../rules/caller';
import {
  madePaperReply,
  makePaper,
  paperCode,
  pickedInBasket,
  pickedOf,
  previewPaper,
  similarOnce,
} from '../../rules/papers/makePaper';
import { ownPaperState } from '../../rules/papers/ownPapers';
import { basketOf, isHandIn, type BasketScope } from '../../rules/questions/baskets';
import { questionsOf } from '../../rules/questions/rows';
import { ownWork } from '../../rules/works/access';
import { handInByApp, type HandingIn } from '../../rules/works/handInByApp';
import { proposedName } from '../../rules/works/proposedName';
import { settingsOf } from '../../rules/works/publishing';
import { parent, signedIn, type Endpoints } from '../endpoint';

interface PaperRequest extends BasketScope, Partial<PublishSettings> {
  chapterKnowledge?: string;
  customName?: string;
  outFuseSet?: string;
  qrType?: number;
  /** 0: only to be looked at. */
  isPreview?: number;
}

/** What a child ticks on a work's pages counts among its wrong questions; no mark changes. */
function enterAsWrong(call: SignedInCall, entries: BasketEntry[]) {
  const { db } = call;
  const studentId = ownerIdOf(call);
  // Entries whose question is no longer found drop out here. The id joins student and question, so
  // ticking the same question again yields the same id and not a second one.
  for (const { id: questionId, workId } of entries.flatMap((entry) => db.questions.find(entry.questionId) ?? []))
    db.enteredWrongs.add({ id: `${studentId} ${questionId}`, workId, questionId, studentId, time: Date.now() });
}

function paperOfBasket(request: PaperRequest, call: SignedInCall) {
  const { db } = call;
  const { subjectId = '', gradeId = '' } = request;
  const basket = basketOf(call, request);
  const picked = pickedInBasket(db, basket.entries);
  // A customName of blanks trims to an empty text and falls back on proposedName, which is why
  // this uses || and not ??. Any qrType other than 2 becomes 1. Settings are built only if
  // startTime was sent.
  const fields = {
    name: request.customName?.trim() || proposedName(call, request),
    subjectId,
    gradeId,
    outFuseSet: paperCode(request.outFuseSet),
    qrType: Number(request.qrType) === 2 ? 2 : 1,
    chapterId: db.chapters.find(request.chapterKnowledge)?.id,
    publishSettings: request.startTime === undefined ? undefined : settingsOf(request),
  };
  // Only an explicit 0 previews; a request without isPreview makes the paper. Returning here keeps
  // the basket and enters no wrong questions.
  if (request.isPreview === 0) return previewPaper(call, fields, picked);
  const work = makePaper(call, fields, picked);
  if (isFamily(call) && Number(request.qbtRedisKeyType) === BasketKind.picked) enterAsWrong(call, basket.entries);
  if (!call.school.isAnother) db.baskets.remove(basket);
  return madePaperReply(call, work);
}

const similarQuestions = ({ id }: { id: string }, call: SignedInCall) =>
  questionsOf(call.db, ownWork(call, { qbId: id }).id)
    .map(pickedOf)
    .flatMap(similarOnce(call.db));

function similarPaper(request: { id: string }, call: SignedInCall) {
  // Comes first because it goes through ownWork, while the lookup below reads any work by its id
  // without regard to the caller.
  const picked = similarQuestions(request, call);
  const source = call.db.works.get(request.id);
  const { isSimilar, userQuestionBankDomain } = ownPaperState(call.db, source);
  if (!isSimilar || !userQuestionBankDomain.isOutSimilar) throw new Refusal('该试卷不能再生成相似卷');
  if (picked.length === 0) throw new Refusal('相似卷未配题，无法生成试卷');
  const { id: similarToId, name, subjectId, gradeId, outFuseSet } = source;
  // similarToId ties the new paper to its source. The reply below also sets the first three
  // characters of the source's code to 111 and keeps the rest: 010110 becomes 111110.
  const fields = { name: `${name}（相似卷）`, subjectId, gradeId, similarToId };
  return madePaperReply(
    call,
    makePaper(call, { ...fields, outFuseSet: `111${paperCode(outFuseSet).slice(3)}` }, picked),
  );
}

export const papers: Endpoints = {
  '/qbms/qbRest/addOwnQbtRedisToDb': signedIn<PaperRequest & HandingIn>((request, call) =>
    isHandIn(request) ? handInByApp(call, request) : paperOfBasket(request, call),
  ),
  '/qbms/qbRest/queryOneQbrMatchReelCount': parent<{ id: string }>(
    (paper, call) => similarQuestions(paper, call).length,
  ),
  '/qbms/qbRest/outOneQbrMatchReel': parent(similarPaper),
};

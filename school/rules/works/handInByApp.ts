import { undecided } from '@/domain/marking/userMark';
import { isLocked } from '@/domain/student/submission';
import { submitRefusal } from '@/domain/works/work';
import type { Caller, SignedInCall } from '../../calls/call';
import { Refusal } from '../../plain/refusal';
import type { Answer, Photo } from '../../records/answers';
import type { BasketEntry } from '../../records/baskets';
import { childOf } from '../caller';
import { judgeByKey } from '../marking/markAgain';
import { basketOf, type BasketScope } from '../questions/baskets';
import { ownUpload } from '../uploads';
import { openWork, ownPublications } from './access';
import { handInOf, isJudged, studentState } from './studentState';
import { tellOfHandIn } from './tellOfHandIn';

export interface HandingIn extends BasketScope {
  studentId?: string;
  qbrPhotoDomains?: { photoUrl?: string }[] | null;
}

/** An answer from the pen stays as it is, and so does one with a verdict: the report shows it, and often the key, too. */
export const isFinal = (answer: Answer) => isLocked({ studentFlawSweeperDomain: answer }) || isJudged(answer);

/** The work meant, while the caller's child may hand it in: a paper of its own at any time. */
export function workToHandIn(call: Caller, request: HandingIn) {
  const studentId = childOf(call, request);
  const work = openWork(call, request);
  const settings = ownPublications(call, work)[0]?.settings;
  const refusal = submitRefusal({ qbrClassSet: settings });
  if (refusal) throw new Refusal(refusal);
  const state = studentState(call.db, work.id, studentId);
  const answerTo = (questionId?: string) => state.answers.find((answer) => answer.questionId === questionId);
  const isFree = ({ questionId }: BasketEntry) => !answerTo(questionId) || !isFinal(answerTo(questionId)!);
  return { work, studentId, settings, answerTo, isFree };
}

function photoOf(call: SignedInCall, url: unknown): Photo {
  const path = ownUpload(call, url);
  if (!path) throw new Refusal('照片无效，请重新上传');
  return { id: call.db.newId(), path };
}

/** Judges the answers in the child's basket by their keys, and hands the work in with its new photos. */
export function handInByApp(call: SignedInCall, request: HandingIn) {
  const { db } = call;
  const basket = basketOf(call, request);
  const { work, studentId, settings, answerTo, isFree } = workToHandIn(call, request);
  const earlier = handInOf(db, work.id, studentId);
  const kept = earlier?.photos ?? [];
  const sent = (request.qbrPhotoDomains ?? []).map(({ photoUrl }) => photoOf(call, photoUrl));
  const photos = [...kept, ...sent.filter(({ path }) => !kept.some((photo) => photo.path === path))];
  if (settings?.isPhoto === 0 && photos.length === 0) throw new Refusal('按页拍照上传答案后才能提交');

  const workId = work.id;
  const time = Date.now();
  for (const { questionId, userAnswer } of basket.entries.filter(isFree)) {
    const question = db.questions.get(questionId);
    const answer =
      answerTo(questionId) ??
      db.answers.add({ id: db.newId(), workId, questionId: question.id, studentId, isCorrect: undecided });
    Object.assign(answer, { userAnswer, judgeTime: time });
    judgeByKey(call.school, question, answer);
  }
  db.handIns.add({ id: earlier?.id ?? db.newId(), workId, studentId, time, by: 'app', photos });
  db.baskets.remove(basket);
  tellOfHandIn(call.school, workId, studentId);
}

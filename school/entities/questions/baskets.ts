/*
 * Keeps baskets of questions, each picked out by the scope in the request through basketOf. add
 * has two uses: collecting questions, where new entries are appended, and handing in answers,
 * where the sent list replaces what was there. In both, entryOf turns what was sent into entries
 * and refuses what the caller may not use, and the basket's entries change only after the last
 * refusal.
 */
import type { Caller, SignedInCall } from '../../calls/call';
import { forbidden, Refusal } from '../../plain/refusal';
import type { BasketEntry } from '../../records/baskets';
import type { Question } from '../../records/questions';
import { isFamily, ownerIdOf } from '../../rules/caller';
import { isAllowedAnswer } from '../../rules/questions/allowedAnswer';
import { basketOf, idOfEntry, isHandIn, type BasketScope } from '../../rules/questions/baskets';
import { questionReply, topicReply } from '../../rules/questions/questionReply';
import { isQuestionOf } from '../../rules/questions/rows';
import { isOffered } from '../../rules/questions/similar';
import { wrongQuestionsOf } from '../../rules/questions/wrongQuestions';
import { readingRefusal } from '../../rules/works/access';
import { workToHandIn } from '../../rules/works/handInByApp';
import { signedIn, type Endpoints } from '../endpoint';

interface QbtRedisDomain {
  questionBankId?: string;
  /**
   * The id of a question or, when no question has it, of a topic.
   */
  questionBankTopicId: string;
  masterTopicId?: string;
  selectAnswer?: string;
}

interface Change extends BasketScope {
  qbtRedisDomains?: QbtRedisDomain[] | null;
}

/** What a child got wrong stays its own when it has left the class that had the work. */
const isInOwnBook = (call: Caller, { id }: Question) =>
  isFamily(call) && wrongQuestionsOf(call.db, [ownerIdOf(call)]).some(({ question }) => question.id === id);

function entryOf(call: Caller, sent: QbtRedisDomain): BasketEntry {
  const { questionBankTopicId: id, questionBankId, masterTopicId, selectAnswer: userAnswer } = sent;
  const question = call.db.questions.find(id);
  // Such an entry has no questionId, which is how list tells topics from stored questions.
  if (!question) {
    if (!isOffered(call.db.topics.get(id))) throw forbidden();
    return { topicId: id, masterTopicId, questionBankId };
  }
  // readingRefusal hands the refusal back instead of throwing it, so a question the child got
  // wrong earlier can still pass.
  const refusal = readingRefusal(call, call.db.works.get(question.workId));
  if (refusal && !isInOwnBook(call, question)) throw refusal;
  // This applies to questions let in by isInOwnBook too.
  if (isFamily(call) && !isQuestionOf(question, ownerIdOf(call))) throw forbidden();
  // Despite the name, 1 marks what may go in; other values are refused as titles.
  if (question.isTitle !== 1) throw new Refusal('标题不能加入试题篮');
  return { questionId: id, topicId: question.topicId, questionBankId, userAnswer };
}

function add(change: Change, call: SignedInCall) {
  const basket = basketOf(call, change);
  const sent = change.qbtRedisDomains ?? [];
  // Has to come before entryOf, which would take the unknown id for a topic. In a hand-in it means
  // that the question has gone since the form was opened.
  if (isHandIn(change) && sent.some(({ questionBankTopicId }) => !call.db.questions.find(questionBankTopicId)))
    throw new Refusal('老师修改了题目，请核对后重新提交');
  const added = sent.map((entry) => entryOf(call, entry));
  if (isHandIn(change)) {
    const { work, answerTo, isFree } = workToHandIn(call, change);
    if (added.some(({ questionId }) => call.db.questions.find(questionId)?.workId !== work.id)) throw forbidden();
    // A form that was opened before offers them still.
    if (added.some((entry) => !isFree(entry) && entry.userAnswer !== answerTo(entry.questionId)?.userAnswer))
      throw new Refusal('已批改的答案不能修改，请核对后重新提交');
    // Only free entries are tested here, as the others were just shown to be unchanged: a marked
    // "B" may be sent again as "B", but not as "C".
    if (
      added.filter(isFree).some(({ topicId, userAnswer }) => !isAllowedAnswer(call.db.topics.get(topicId), userAnswer))
    )
      throw new Refusal('答案与题型不符');
    // A refused hand-in never gets this far and keeps the earlier entries.
    basket.entries = [];
  }
  // Each push is seen by the next test, so a question sent twice goes in once, with the first
  // answer. isAnother switches the test off.
  for (const entry of added)
    if (call.school.isAnother || !basket.entries.some((known) => idOfEntry(known) === idOfEntry(entry)))
      basket.entries.push(entry);
}

function remove(change: Change, call: SignedInCall) {
  const basket = basketOf(call, change);
  const ids = (change.qbtRedisDomains ?? []).map(({ questionBankTopicId }) => questionBankTopicId);
  // Questions and topics are matched alike through idOfEntry, and ids that aren't in the basket
  // are ignored.
  basket.entries = basket.entries.filter((entry) => !ids.includes(idOfEntry(entry)));
}

function list(scope: BasketScope, call: SignedInCall) {
  const { db } = call;
  // Families get the questions without asking for the keys.
  const gets = { keys: !isFamily(call) };
  return basketOf(call, scope).entries.map(({ questionId, topicId, questionBankId }) =>
    questionId
      ? questionReply(db, db.questions.get(questionId), gets)
      : { ...topicReply(db.topics.get(topicId), gets), questionBankId },
  );
}

export const baskets: Endpoints = {
  '/qbms/qbRest/queryOwnQbtRedis': signedIn(list),
  '/qbms/qbRest/queryOwnQbtRedisCounts': signedIn<BasketScope>((scope, call) => basketOf(call, scope).entries.length),
  '/qbms/qbRest/addOwnQbtToRedis': signedIn(add),
  '/qbms/qbRest/deleteOwnQbtRedis': signedIn(remove),
  '/qbms/qbRest/deleteOwnAllQbtRedis': signedIn<BasketScope>((scope, call) =>
    call.db.baskets.remove(basketOf(call, scope)),
  ),
};

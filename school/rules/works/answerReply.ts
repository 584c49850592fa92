/*
 * Turns an answer into a reply; the score is undefined unless `scores` is set, while `isCorrect`
 * and `remark` go out either way.
 */
import type { Answer } from '../../records/answers';
import type { Disclosure } from './familyGets';

/** A `studentFlawSweeperDomain`. */
export function answerReply(answer: Answer, { scores }: Pick<Disclosure, 'scores'>) {
  const { id, questionId, studentId, isCorrect, userScore, userAnswer, seconds, remark } = answer;
  return {
    id,
    questionBankTopicId: questionId,
    studentId,
    isCorrect,
    userAnswer,
    remark,
    userScore: scores ? userScore : undefined,
    timeConsuming: seconds,
  };
}

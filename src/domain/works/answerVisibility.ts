import { timeOf } from '@/domain/time/time';

/** Whether a student may see the scores of a marked homework. */
export const showScore = (isShowScore?: number) => isShowScore === 0;

/**
 * Whether a student may see its answers: always, from a set time, after handing in, or after marking. The states come
 * as the school sends them or as the cards reduce them.
 */
export function showAnswer(isShowAnswer?: number, checkStatus = 1, answerTime?: number, commitStatus = 1) {
  switch (isShowAnswer) {
    case 5:
      return true;
    case 2:
      return Date.now() > (timeOf(answerTime) || Infinity);
    case 3:
      return commitStatus % 2 === 0;
    case 4:
      return checkStatus % 3 === 0;
    default:
      return false;
  }
}

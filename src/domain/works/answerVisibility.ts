/** Whether a student may see the scores of a marked homework. */
export const showScore = (isShowScore?: number) => isShowScore === 0;

/** Whether a student may see its answers: always, from a set time, after handing in, or after marking. */
export function showAnswer(isShowAnswer?: number, checkStatus?: number, answerTime?: number, commitStatus?: number) {
  switch (isShowAnswer) {
    case 5:
      return true;
    case 2:
      return Date.now() > (answerTime ?? Infinity);
    case 3:
      return commitStatus === 0;
    case 4:
      return checkStatus === 0;
    default:
      return false;
  }
}

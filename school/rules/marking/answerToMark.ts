import type { Answer } from '../../records/answers';
import { answerReply } from '../works/answerReply';
import { isJudged } from '../works/studentState';

/** For whoever marks it: by the remark the app knows the machine's verdicts, which it doesn't take for right ones. */
export function answerToMark(answer: Answer) {
  const isMachines = isJudged(answer) && !answer.judgeId;
  return {
    ...answerReply(answer, { scores: true }),
    remark: answer.remark ?? (isMachines ? 'autoCorrect' : undefined),
  };
}

/*
 * Tells whether an answer fits a topic's type: one of the judge options, or option letters up to
 * the number that the type lets one pick.
 */
import { answerOptions } from '@/config/constants';
import { judgeOptions } from '@/domain/works/answerContent';
import { hasLetters, isType, QbType, questionTypeOf } from '@/domain/works/questionTypes';
import type { Topic } from '../../records/questions';

/** Letters stand in their order, each once. */
export function isAllowedAnswer({ qbTypeId, optionCount }: Pick<Topic, 'qbTypeId' | 'optionCount'>, answer: unknown) {
  if (typeof answer !== 'string') return false;
  if (!hasLetters(qbTypeId)) return isType(qbTypeId, QbType.judge) && judgeOptions.includes(answer);
  // Rebuilt from the options, a stray, repeated or misplaced letter shows: "CA" gives "AC" and
  // fails.
  const letters = answerOptions.slice(0, optionCount).filter((letter) => answer.includes(letter));
  return letters.join('') === answer && letters.length > 0 && letters.length <= questionTypeOf(qbTypeId)!.picks!;
}

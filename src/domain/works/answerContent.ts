import { answerOptions } from '@/config/constants';
import type { QuestionBankTopicDomain } from './question';
import { isType, QbType, questionTypeOf, type QbTypeId } from './questionTypes';

type Answered = Pick<QuestionBankTopicDomain, 'qbTypeId' | 'answerContent'>;

export const judgeOptions = ['对', '错'];

/** What stands in an answer for the option at `index`. */
export const optionMark = (qbTypeId: QbTypeId | undefined, index: number) =>
  (isType(qbTypeId, QbType.judge) ? judgeOptions[index % 2] : answerOptions[index]) ?? '';

export function isOptionChosen({ qbTypeId, answerContent }: Answered, index: number): boolean {
  const answer = answerContent ?? '';
  return isType(qbTypeId, QbType.judge) ? answer === judgeOptions[index] : answer.includes(answerOptions[index]!);
}

/**
 * The answer after a press on an option. Where a type takes one option, the press replaces the answer and can't clear
 * it. "七选五" takes one letter on a card, and `fiveOfSevenPicks` elsewhere.
 */
export function toggleAnswer(question: Answered, index: number, fiveOfSevenPicks = 1): string {
  const { qbTypeId } = question;
  const answer = question.answerContent ?? '';
  const mark = optionMark(qbTypeId, index);
  const picks = isType(qbTypeId, QbType.fiveOfSeven) ? fiveOfSevenPicks : (questionTypeOf(qbTypeId)?.picks ?? 1);
  if (picks === 1) return isOptionChosen(question, index) ? answer : mark;

  const letters = answerOptions.filter((letter) => answer.includes(letter));
  if (letters.includes(mark)) return letters.filter((letter) => letter !== mark).join('');
  return (letters.length < picks ? [...letters, mark].sort() : letters).join('');
}

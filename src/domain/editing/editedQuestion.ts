import { answerOptions } from '@/config/constants';
import type { Named } from '@/domain/account/user';
import { withOptionCount } from '@/domain/cards/card';
import { plainText } from '@/domain/text/html';
import { judgeOptions } from '@/domain/works/answerContent';
import { isHeading, type QuestionBankTopicDomain } from '@/domain/works/question';
import { defaultOptionCount, hasLetters, isType, QbType, questionTypeOf } from '@/domain/works/questionTypes';

/** A question on its way to the server; renumbering makes its number a number. */
export type EditedQuestion = Partial<Omit<QuestionBankTopicDomain, 'questionNumber'>> & {
  questionNumber?: string | number;
};

export const blankQuestion = (questionNumber: string | number): EditedQuestion => ({
  isTitle: 1,
  questionNumber,
  qbTypeId: String(QbType.other),
  answerLine: 0,
  showQbtContent: '',
  topicContent: '',
  answerContent: '',
});

export const stem = (html = ''): EditedQuestion => ({ showQbtContent: html, topicContent: html });

export const headingName = (heading: EditedQuestion) =>
  plainText(heading.topicContent || heading.discernQuestionContent || '');

/** The editor would break such a stem. Pictures are left out, since their data may spell anything. */
export const hasFormula = (html = '') => /sqrt|frac/.test(html.replace(/data:[^"'\s>]*/g, '').slice(1));

const marks = [...answerOptions.slice(0, 8), ...judgeOptions];

/** The answer as option marks; none when it is a text left from another type. */
export function pickedAnswer({ answerContent }: EditedQuestion) {
  const answer = answerContent ?? '';
  return [...answer].every((mark) => marks.includes(mark)) ? answer : '';
}

export function withType(question: EditedQuestion, qbTypeId: string): EditedQuestion {
  const optionCount = defaultOptionCount(qbTypeId);
  const options = hasLetters(qbTypeId) ? withOptionCount(question.answerContent, optionCount) : { optionCount };
  return { ...question, qbTypeId, ...options };
}

export const withDefaultCount = (question: EditedQuestion): EditedQuestion =>
  question.isTitle === 0 ? question : { ...question, optionCount: defaultOptionCount(question.qbTypeId) };

/** As it is shown and saved: of one of the `types`, and with no more letters than a single or double choice takes. */
export function settled(question: EditedQuestion, types: Named[]): EditedQuestion {
  if (isHeading(question)) return question;
  const [first] = types;
  const typed =
    first && !types.some(({ id }) => isType(question.qbTypeId, id))
      ? { ...question, qbTypeId: first.id, optionCount: question.optionCount || defaultOptionCount(first.id) }
      : question;
  const picked = pickedAnswer(typed);
  if (!picked || ![QbType.single, QbType.double].some((type) => isType(typed.qbTypeId, type))) return typed;
  return { ...typed, answerContent: picked.slice(0, questionTypeOf(typed.qbTypeId)?.picks) };
}

import { answerOptions } from '@/config/constants';
import type { Named } from '@/domain/account/user';
import { plainText } from '@/domain/text/html';
import { judgeOptions } from '@/domain/works/answerContent';
import { isHeading, type QuestionBankTopicDomain } from '@/domain/works/question';
import { defaultOptionCount, isObjective, isType, QbType, questionTypeOf } from '@/domain/works/questionTypes';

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

export const isBlank = ({ showQbtContent, topicContent, answerContent }: EditedQuestion) =>
  !showQbtContent && !topicContent && !answerContent;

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

/** Marks that the question doesn't offer, and those beyond its picks, are left out; a text from another type stays. */
function fitted(question: EditedQuestion) {
  const { qbTypeId, optionCount, answerContent } = question;
  if (!isObjective(qbTypeId) || !pickedAnswer(question)) return answerContent;
  const offered = isType(qbTypeId, QbType.judge) ? judgeOptions : answerOptions.slice(0, optionCount || undefined);
  const isLimited = [QbType.single, QbType.double].some((type) => isType(qbTypeId, type));
  return [...pickedAnswer(question)]
    .filter((mark) => offered.includes(mark))
    .slice(0, isLimited ? questionTypeOf(qbTypeId)?.picks : undefined)
    .join('');
}

export const withDefaultCount = (question: EditedQuestion): EditedQuestion =>
  question.isTitle === 0 ? question : { ...question, optionCount: defaultOptionCount(question.qbTypeId) };

/** As it is shown and saved: of one of the `types`, with what it can have of its answer. */
export function settled(question: EditedQuestion, types: Named[]): EditedQuestion {
  if (isHeading(question)) return question;
  const [first] = types;
  const typed =
    first && !types.some(({ id }) => isType(question.qbTypeId, id))
      ? { ...question, qbTypeId: first.id, optionCount: question.optionCount || defaultOptionCount(first.id) }
      : question;
  return { ...typed, answerContent: fitted(typed) };
}

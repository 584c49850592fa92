import { isHeading, type QuestionBankTopicDomain } from '@/domain/works/question';
import { isWritten } from '@/domain/works/questionTypes';

const isQuestion = (row: QuestionBankTopicDomain) => !isHeading(row);

/** Choices are judged by machine, so marking begins after them. */
export function firstToMark(rows: QuestionBankTopicDomain[]) {
  const questions = rows.filter(isQuestion);
  return questions.find(({ qbTypeId }) => isWritten(qbTypeId)) ?? questions[0];
}

/** What stands around a question; `isLast`: not even a heading follows. */
export function neighboursOf(rows: QuestionBankTopicDomain[], questionId?: string) {
  const place = rows.findIndex(({ id }) => id === questionId);
  return {
    previous: rows.slice(0, Math.max(0, place)).findLast(isQuestion),
    next: rows.slice(place + 1).find(isQuestion),
    isLast: place === rows.length - 1,
  };
}

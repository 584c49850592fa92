/*
 * Decides whether an answer card can be published, and shapes the sections that are sent. The
 * check goes through the questions in order and reports the first refusal. It has to come before
 * the shaping, which drops unanswered objective questions without a word.
 */
import { isObjective, isType, publishedType, QbType } from '@/domain/works/questionTypes';
import type { CardQuestion } from '@/domain/works/sections';
import type { CardSection } from './card';

const oneOfSeven = '7选5题型只能选择一个答案';

/**
 * The length is the number of picks, as each option is marked by one character.
 */
function refusalOf({ qbTypeId, optionCount, answerContent: { length } }: CardQuestion) {
  if (!isObjective(qbTypeId)) return undefined;
  // Goes before the rule for multiple choice: "AB" would pass there, but with seven options only
  // one letter may be chosen.
  if (isType(publishedType(qbTypeId, optionCount), QbType.fiveOfSeven)) return length === 1 ? undefined : oneOfSeven;
  if (isType(qbTypeId, QbType.double)) return length === 2 ? undefined : '双选题请选择两个答案';
  if (isType(qbTypeId, QbType.multiple)) return length > 0 ? undefined : '多选题请至少选择一个答案';
  return length === 1 ? undefined : '单选题/判断题请选择一个答案';
}

/** A template may be left unanswered at its end, but has no gaps. */
function templateRefusalOf(question: CardQuestion, isFirst: boolean, next?: CardQuestion) {
  const { qbTypeId, optionCount, answerContent } = question;
  if (!isObjective(qbTypeId)) return undefined;
  if (answerContent) return optionCount === 7 && answerContent.length > 1 ? oneOfSeven : undefined;
  if (next?.answerContent && optionCount === 7) return oneOfSeven;
  // Only the card's very first question must be answered for its own sake; a later blank is
  // refused just when the next question has an answer.
  return isFirst || next?.answerContent ? '请至少选择一个答案' : undefined;
}

/** Why the card can't be published, if it is so. */
export function cardRefusal(sections: CardSection[], isTemplate?: boolean): string | undefined {
  if (sections.length === 0) return '请至少添加一个题型';
  // The sum of both places is 0 only for the first question of the first section. The next
  // question is looked up within the section, so a blank at a section's end is no gap.
  return sections
    .flatMap(({ questionBankTopicDomains: questions }, section) =>
      questions.map((question, place) =>
        isTemplate ? templateRefusalOf(question, section + place === 0, questions[place + 1]) : refusalOf(question),
      ),
    )
    .find(Boolean);
}

/**
 * Ordered by the number of letters, since `published` looks a type up by the answer's length less
 * one.
 */
const typesByLetters = [QbType.single, QbType.double, QbType.multiple];

function published(question: CardQuestion, isTemplate?: boolean): CardQuestion {
  // The option count is applied first, so that a type it leads to is the one compared with
  // `typesByLetters`.
  const qbTypeId = publishedType(question.qbTypeId, question.optionCount);
  const followsAnswer = isTemplate && typesByLetters.some((type) => isType(qbTypeId, type));
  // "AB" finds the double choice at place 1; "ABCD" looks at place 3, finds nothing and becomes
  // multiple choice.
  const byAnswer = typesByLetters[question.answerContent.length - 1] ?? QbType.multiple;
  return { ...question, qbTypeId: followsAnswer ? byAnswer : qbTypeId };
}

/** What is sent of a card that isn't refused. */
export const publishedSections = (sections: CardSection[], isTemplate?: boolean): CardSection[] =>
  sections.map((section) => ({
    ...section,
    questionBankTopicDomains: section.questionBankTopicDomains
      .filter(({ qbTypeId, answerContent }) => answerContent || !isObjective(qbTypeId))
      .map((question) => published(question, isTemplate)),
  }));

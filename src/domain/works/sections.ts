import { sum } from '@/domain/numbers';
import type { QuestionBankTopicDomain } from './question';
import type { QbTypeId } from './questionTypes';

/** A question as the editor of answer cards knows it. */
export type CardQuestion = Required<
  Pick<QuestionBankTopicDomain, 'qbTypeId' | 'questionNumber' | 'answerContent' | 'optionCount' | 'score'>
>;

/** One section of an answer card or a work. */
export interface QbrTitleDomain<Question = QuestionBankTopicDomain> {
  /** A numeral, "、" and what the section is called; the server may send any text. */
  name: string;
  qbTypeId?: QbTypeId;
  questionBankTopicDomains: Question[];
}

/** The row that stands for a section in a flat list of questions. */
export interface HeadingRow extends QuestionBankTopicDomain {
  isTitle: 0;
  isFirst: boolean;
}

export const sectionScore = ({ questionBankTopicDomains }: QbrTitleDomain<{ score?: number }>) =>
  sum(questionBankTopicDomains.map(({ score }) => Number(score ?? 0)));

export const totalScore = (sections: QbrTitleDomain<{ score?: number }>[]) => sum(sections.map(sectionScore));

/** "一、选择题" is the number "一、" and the text "选择题". */
export function sectionNameParts(name: string) {
  const numberEnd = name.indexOf('、') + 1;
  return { questionNumber: name.slice(0, numberEnd), text: name.slice(numberEnd) };
}

function headingRow(name: string, index: number): HeadingRow {
  const { questionNumber, text } = sectionNameParts(name);
  return {
    id: `heading-${index}`,
    topicId: '',
    isTitle: 0,
    isFirst: index === 0,
    questionNumber,
    showQbtContent: text,
    zoomScalePhoneTopic: 25,
  };
}

/** Each section's heading, then its questions. */
export const flattenSections = <Question>(sections?: Partial<QbrTitleDomain<Question>>[]): (HeadingRow | Question)[] =>
  (sections ?? []).flatMap(({ name, questionBankTopicDomains }, index) => [
    headingRow(name ?? '', index),
    ...(questionBankTopicDomains ?? []),
  ]);

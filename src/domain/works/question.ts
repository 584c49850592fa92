import type { QbTypeId } from './questionTypes';

/** One question of a work, a question bank or an imported document. */
export interface QuestionBankTopicDomain {
  /** "" while the question is not saved yet, as is `topicId`. */
  id: string;
  /** The underlying question, which several works may hold. */
  topicId: string;
  /** Of a similar question: the `topicId` it was found for. */
  masterTopicId?: string;
  questionBankId?: string;
  /** 1 a question, 0 a heading row, 2 a heading of rich content only. */
  isTitle?: number;
  qbTypeId?: QbTypeId;
  /** As it was stored: a number after an edit in the app, else mostly a text. */
  questionNumber?: string | number;
  answerContent?: string;
  optionCount?: number;
  score?: number;
  /** Position in its work, from 1. */
  topicSequence?: number;
  /** Page of the paper, from 1. */
  page?: number;
  pageId?: string;
  /** HTML as edited, and as shown. */
  topicContent?: string;
  showQbtContent?: string;
  zoomScalePhoneTopic?: number;
  discernQuestionContent?: string;
  answerLine?: number;
  createTime?: number;
  /** In percent. */
  correctRate?: number;
  /** How many got it wrong. */
  qbtErrorCount?: number;
  useCount?: number;
  allVariantCount?: number;
  /** 0 right, 1 wrong or half right, 9 not decided. */
  isCorrect?: number;
}

/** All that it takes to show a question. */
export type ShownQuestion = Pick<QuestionBankTopicDomain, 'showQbtContent' | 'zoomScalePhoneTopic'>;

/** A heading is never answered, marked or picked. */
export const isHeading = ({ isTitle }: Pick<QuestionBankTopicDomain, 'isTitle'>) => isTitle === 0 || isTitle === 2;

/** A number for a narrow column, where full-width brackets would not fit. */
export const narrowNumber = (questionNumber: QuestionBankTopicDomain['questionNumber'] = '') =>
  String(questionNumber).replace('（', '(').replace('）', ')');

/** Without the stop at its end. */
export const bareNumber = ({ questionNumber = '' }: Pick<QuestionBankTopicDomain, 'questionNumber'>) =>
  String(questionNumber).replace(/、?．?\.?$/, '');
